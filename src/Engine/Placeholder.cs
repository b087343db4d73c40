namespace Morvane.Engine; /// <summary>A placeholder until the scene layer stands.</summary>
public static class Placeholder;
