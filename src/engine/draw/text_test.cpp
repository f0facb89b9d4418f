#include "engine/draw/drawing_test.h"

namespace eng {
namespace {

struct MarkupCase {
  const char* name;
  Label::Markup markup;
  const char *text, *shown;
};
struct TextMarkup : Drawing, testing::WithParamInterface<MarkupCase> {};

TEST_P(TextMarkup, TakesNoRoom) {
  const MarkupCase& c = GetParam();
  Label& marked = label(c.text, *screen, {});
  marked.markup = c.markup;
  EXPECT_EQ(marked.preferred(), label(c.shown, *screen, {}).preferred());
}

INSTANTIATE_TEST_SUITE_P(, TextMarkup,
                         testing::Values(MarkupCase{"Angle", Label::Angle,
                                                    "<Color=#FF0000>Win</color> <b>5</b><a href=\"x\">!</a>", "Win 5!"},
                                         MarkupCase{"EmptyColour", Label::Angle, "<color=>Win</color>", "Win"},
                                         MarkupCase{"UnknownStays", Label::Angle, "1 < 2 <u>x</b>", "1 < 2 <u>x</b>"},
                                         MarkupCase{"Square", Label::Square, "[FFD040]Win[-] [b]5[/b][000000FF]![-]",
                                                    "Win 5!"},
                                         MarkupCase{"SquareUnknownStays", Label::Square, "[1] [/b]", "[1] [/b]"},
                                         MarkupCase{"Plain", Label::Plain, "<b>[-]", "<b>[-]"}),
                         [](const auto& info) { return info.param.name; });

TEST_F(Drawing, TextFitsItsRoom) {
  Label& l = label("a line that is much longer than its room", *screen, {0, 0, 200, 100}, 30);
  Rect ink = see().ink();
  EXPECT_GT(ink.w, 180);
  EXPECT_LE(ink.w, 201);
  EXPECT_LT(ink.h, 20);

  l.overflow = Label::Wrap;
  l.fontSize = 20;
  l.align = Label::Left;
  ink = see().ink();
  EXPECT_LE(ink.w, 201);
  EXPECT_GT(ink.h, 35);
  EXPECT_NEAR(ink.x, -100, 2);
  l.text = "short";
  l.align = Label::Right;
  ink = see().ink();
  EXPECT_NEAR(ink.x + ink.w, 100, 2);

  l.overflow = Label::Run;
  l.text = "a line that is much longer than its room";
  EXPECT_GT(see().ink().w, 300);
  l.text = "BIGGEST";
  l.fontSize = 180;
  EXPECT_GT(see().ink().w, 500);
}

TEST_F(Drawing, LinesBreakWhereTheyMay) {
  struct Case {
    const char *text, *asLines;
  };
  for (const Case& c :
       {Case{"最多六，次", "最多\n六，次"},  // no comma at the beginning
        Case{"1,234,567 88", "1,234,567\n88"}, Case{"one\ntwo", "one\ntwo"}, Case{"unbreakable", "unbrea\nkable"}}) {
    Label& l = label(c.text, *screen, {0, 0, 88, 300}, 24);
    l.overflow = Label::Wrap;
    const Rect ink = see().ink();
    l.overflow = Label::Run;
    l.text = c.asLines;
    EXPECT_EQ(ink.h, see().ink().h) << c.text;
    EXPECT_NEAR(ink.w, see().ink().w, 12) << c.text;
    l.object().destroyNow();
  }
}

TEST_F(Drawing, MarksStandOnTheirLetters) {
  const auto wide = [&](const char* text) { return label(text, *screen, {}).preferred().x; };
  EXPECT_EQ(wide("กู้"), wide("ก"));
  EXPECT_EQ(wide("\u1ebe"), wide("E"));
  EXPECT_EQ(wide("E\u0302\u0301"), wide("E"));
  EXPECT_GT(wide("ក្រុម"), wide("កម"));  // the second letter hangs below and before the first
  EXPECT_LT(wide("ក្រុម"), wide("ក្") + wide("រុ") + wide("ម"));
}

TEST_F(Drawing, LettersOfPicturesSkipOthers) {
  const auto wide = [&](const char* text) {
    Label& l = label(text, *screen, {});
    l.font = font("gold_digits");
    return l.preferred().x;
  };
  EXPECT_EQ(wide("1w2"), wide("12"));
  EXPECT_GT(wide("1 2"), wide("12"));
}

TEST_F(Drawing, LongNumbersAreEasyToRead) {
  Label &plain = label("You won 1250000 of 99999.12345 in 123", *screen, {}),
        &shown = label("You won 1,250,000 of 99,999.12345 in 123", *screen, {});
  EXPECT_NE(plain.preferred(), shown.preferred());
  plain.thousands = shown.thousands = true;
  EXPECT_EQ(plain.preferred(), shown.preferred());
}

TEST_F(Drawing, DigitsOfOneWidthKeepANumberStill) {
  for (const char* name : {"gold_digits", "title"}) {
    Label &l = label("1,110", *screen, {}), &other = label("8,888", *screen, {});
    l.font = other.font = font(name);
    EXPECT_EQ(l.preferred().x, other.preferred().x) << name;
  }
}

TEST_F(Drawing, AWordWithoutAnEndHasOne) {
  Label& l = label(std::string(150, 'W'), *screen, {0, 0, 200, 100}, 20);
  l.overflow = Label::Wrap;
  EXPECT_LE(see().ink().w, 201) << "also where a piece of it ends";
  l.overflow = Label::Run;
  l.text = std::string(20'000, 'W');
  const Vec2 most = l.preferred();
  l.text = std::string(100'000, 'W');
  EXPECT_EQ(l.preferred(), most);
}

}  // namespace
}  // namespace eng
