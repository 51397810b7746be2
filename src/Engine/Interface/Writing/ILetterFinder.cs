using System.Text;
using SkiaSharp;

namespace Gatehouse.Engine.Interface.Writing;

/// <summary>Finds what has the letters that the game's own typeface lacks.</summary>
public interface ILetterFinder
{
    /// <summary>The best there is, even if it lacks the letter, too.</summary>
    SKTypeface? Find(FontWeight weight, Rune letter);
}
