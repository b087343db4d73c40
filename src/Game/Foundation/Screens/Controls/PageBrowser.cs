/*
 * Routes both buttons and the start page through ShowPage, which alone sets the current index and
 * derives from it what is active.
 */
namespace Morvane.Game.Foundation.Screens.Controls;

/// <summary>Shows one of its pages at a time, and only those buttons that lead to another.</summary>
public sealed class PageBrowser : Component {
  private int currentPageIndex;

  public Button PrevButton, NextButton;
  public SceneObject[] Pages;
  public int StartPage;

  public void NextPage() => ShowPage(currentPageIndex + 1);

  public void PrevPage() => ShowPage(currentPageIndex - 1);

  public void ShowPage(int pageIndex) {
    // Stops at the ends: with 3 pages, NextPage on index 2 stays there. Pages must not be empty,
    // or Math.Clamp throws for a maximum of -1.
    currentPageIndex = Math.Clamp(pageIndex, 0, Pages.Length - 1);
    PrevButton.Object.Active = currentPageIndex > 0;
    NextButton.Object.Active = currentPageIndex < Pages.Length - 1;
    for (int i = 0; i < Pages.Length; i++) Pages[i].Active = i == currentPageIndex;
  }

  protected override void OnCreate() {
    NextButton.Click.Add(NextPage);
    PrevButton.Click.Add(PrevPage);
    ShowPage(StartPage);
  }
}
