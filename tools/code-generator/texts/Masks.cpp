// The layout of the 64-bit mask words, the mask of each component, and the operations on masks.
#include "tools/code-generator/CodeGenerator.h"
#include "tools/code-generator/syntax/SourceText.h"

namespace VOSKFramework::Core::Generator {

namespace {

// Bits 2 to 63 are 62 places, but stepping to the next word subtracts only 61 from the index. An
// index of 62 therefore arrives in the second word as 1 and not 0, so bit 2 is used in the first
// word alone.
constexpr int positionsPerWord = 61;   // the first word holds one more
constexpr int firstBit = 2, lastBit = 63;

// Words are numbered from 1 here, while the entries of CalculateIndexesForMask start at 0. Every
// writer takes the field names from this function, so the declarations and their uses agree.
std::string WordName(int word) { return "Mask0" + std::to_string(word); }

void WriteMaskProviderConstructor(SourceText& text) {
    text.Open("public MaskProvider()");
    text.Line("GetPlus = GetPlusFunc;");
    text.Line("GetMinus = GetMinusFunc;");
    text.Blank();
    text.Line("Empty = GetEmptyMaskFunc;");
    text.Line("Contains = ContainsFunc;");
    text.Blank();
    text.Line("GetMaskIsEqual = GetEqualityOfMasksFunc;");
    text.Line("GetMaskHashCode = GetHashCodeFunc;");
    text.Close();
}

// A method that returns a new mask. {0} in `wordLine` is the name of each word.
void WriteNewMask(SourceText& text, int words, const char* head, const char* wordLine,
                  const char* firstLine = nullptr) {
    text.Blank();
    text.Open("public VOSKMask {0}", head);
    text.Open("return new VOSKMask");
    if (firstLine) text.Line(firstLine);
    for (int word = 1; word <= words; ++word) text.Line(wordLine, WordName(word));
    text.CloseStatement();
    text.Close();
}

// The terms follow the type pattern, so null or an object of another type gives false before a
// word is read. Only the words are compared, not Index.
void WriteEqualMask(SourceText& text, int words) {
    std::string terms;
    for (int word = 1; word <= words; ++word) terms += Format(" && mask.{0} == otherMask.{0}", {WordName(word)});
    text.Blank();
    text.Open("public bool GetEqualityOfMasksFunc(ref VOSKMask mask, object other)");
    text.Line("return other is VOSKMask otherMask{0};", terms);
    text.Close();
}

// The factor 3 * word makes the position of a word count. Two words give Index + 3 * hash of
// Mask01 + 6 * hash of Mask02, and the unchecked block lets the sum wrap instead of throwing.
void WriteHashCode(SourceText& text, int words) {
    text.Blank();
    text.Open("public int GetHashCodeFunc(ref VOSKMask mask)");
    text.Open("unchecked");
    text.Line("int hash = mask.Index;");
    for (int word = 1; word <= words; ++word)
        text.Line("hash += ({0} * mask.{1}.GetHashCode());", 3 * word, WordName(word));
    text.Line("return hash;");
    text.Close(2);
}

// The written test is approximate: it asks only that the masks share a bit in every word.
void WriteContains(SourceText& text, int words) {
    // The test needs a common bit in each word, so a word of 0 on either side makes it false.
    // MaskInitializer therefore sets bit 0 in words that hold no component, and the empty mask,
    // all zeros, is contained in nothing.
    text.Blank();
    text.Open("public bool ContainsFunc(ref VOSKMask original, ref VOSKMask other)");
    for (int word = 1; word <= words; ++word)
        text.Line("{0}(original.{1} & other.{1}) != 0{2}", word == 1 ? "return " : "\t\t\t&&", WordName(word),
                  word == words ? ";" : "");
    text.Close();
}

// The hand-written part of the mask declares the first word.
void WriteVoskMaskPart(SourceText& text, int words) {
    text.Blank();
    text.Add<SimpleSyntax>("#pragma warning disable\r");
    text.Open("public partial struct VOSKMask");
    // With a single word the loop writes nothing and the partial struct stays empty, which is
    // still valid C#.
    for (int word = 2; word <= words; ++word) text.Line("public ulong {0};", WordName(word));
    text.Close();
    text.Add<SimpleSyntax>("#pragma warning enable\r");
}

}   // namespace

// Rounds up: 61 components need (61 + 60) / 61 = 1 word and 62 need 2. Without components there is
// still one word, so the written methods have a term to work on.
int CodeGenerator::ComponentsCount() const {
    const auto count = static_cast<int>(Gathered().componentTypes.size());
    return std::max(1, (count + positionsPerWord - 1) / positionsPerWord);
}

// Walks through the words until the index fits. Index 5 gives bit 7 in the first word, and index
// 61 gives bit 63. Index 70 does not fit, so the first entry becomes 63, the rest is 70 - 61 = 9,
// and the second entry becomes 11.
std::vector<int> CodeGenerator::CalculateIndexesForMask(int index, int fieldCounts) {
    // The entries start at 0. A word after the component's own keeps that 0, which is below
    // firstBit, and MaskInitializer uses this to tell whether the last word was reached.
    std::vector<int> entries(static_cast<std::size_t>(fieldCounts + 1));
    for (int word = 0; word < fieldCounts && index >= 0; ++word, index -= positionsPerWord) {
        const bool isInThisWord = index <= lastBit - firstBit;
        entries[word] = isInThisWord ? index + firstBit : lastBit;
        if (isInThisWord) break;
    }
    return entries;
}

Syntax CodeGenerator::MaskInitializer(int index) const {
    const int words = ComponentsCount();
    const auto entries = CalculateIndexesForMask(index, words);
    const bool isInLastWord = entries[words - 1] >= firstBit;
    // The starting depth 5 matches the nesting at both callers, in the HMasks constructor and in
    // the map of GenerateTypesMap.
    SourceText text(5);
    text.Line("Index = {0},", index);
    // With two words, index 5 gives Mask01 = 1ul << 7 and Mask02 = 1ul << 0. Index 70 gives Mask01
    // = 1ul << 0 and Mask02 = 1ul << 11, since the 63 left in the first entry is replaced by 0.
    for (int word = 1; word <= words; ++word)
        text.Line("{0} = 1ul << {1},", WordName(word), word < words && isInLastWord ? 0 : entries[word - 1]);
    return text.Root();
}

std::string CodeGenerator::GenerateVoskMasks() const {
    const auto& components = Gathered().componentTypes;
    SourceText text;
    text.OpenNamespace(DefaultNameSpace);
    text.Open("public static partial class HMasks");
    for (const auto& type : components) {
        text.Line("private static VOSKMask {0};", Lower(type.name));
        // The property returns a reference to the private field, so callers can pass the mask on
        // by ref without copying it.
        text.Line("public static ref VOSKMask {0} => ref {1};", type.name, Lower(type.name));
    }
    text.Blank();
    text.Open("static HMasks()");
    text.Indent(1);
    // The position in componentTypes becomes the mask's index, so adding or moving a component
    // changes the bits of those behind it.
    for (int index = 0; const auto& type : components) {
        text.Line("{0} = ", Lower(type.name));
        text.Open("new VOSKMask");
        text.Add(MaskInitializer(index++));
        text.CloseStatement();
        text.Blank();
    }
    text.Indent(-1);
    return text.Finish();
}

std::string CodeGenerator::GenerateMaskProvider() const {
    const int words = ComponentsCount();
    SourceText text;
    text.OpenNamespace(DefaultNameSpace);
    text.Open("public partial class MaskProvider");
    WriteMaskProviderConstructor(text);
    // The empty mask alone passes a first line, which gives it an Index that no component has, as
    // theirs count up from 0.
    WriteNewMask(text, words, "GetEmptyMaskFunc()", "{0} = 0,", "Index = -999,");
    WriteNewMask(text, words, "GetPlusFunc(VOSKMask l, VOSKMask r)", "{0} = l.{0} | r.{0},");
    WriteNewMask(text, words, "GetMinusFunc(VOSKMask l, VOSKMask r)", "{0} = l.{0} ^ r.{0},");
    WriteEqualMask(text, words);
    WriteHashCode(text, words);
    WriteContains(text, words);
    text.Close();
    WriteVoskMaskPart(text, words);
    return text.Finish();
}

}   // namespace VOSKFramework::Core::Generator
