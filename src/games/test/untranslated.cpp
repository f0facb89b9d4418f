#include "games/test/untranslated.h"

#include <gtest/gtest.h>

#include <regex>

#include "app/text/localization_system.h"
#include "app/text/text_localizer.h"
#include "engine/draw/widget.h"
#include "engine/scene/scene.h"

namespace {

// Names and signs that are the same in every language. A digit stands for any number.
const std::set<std::string> kSigns{
    "BONUS", "Baccarat", "DEL", "English", "FORTUNE", "FORTUNE JACKPOT", "GRAND", "Language", "MAJOR", "MAX", "MEGA",
    "MEGA JACKPOT", "MIN", "MINI", "MINOR", "NEW", "OK", "Roulette", "Telegram", "Tiếng Việt", "VIP", "WILD",
    "WhatsApp", "Wild", "Zephlo", "x 0 WILD", "x 0: WILD",
    // those who sit at the stud table
    "Rosie", "Pearl", "Nell", "Ivy", "Marge", "Tess", "Wilma", "Coral", "Bruno", "Otto", "Gus", "Hank", "Mick", "Sal",
    "Rocco", "Finn", "Old Pete", "Salty", "Skipper", "Grey Bill", "Uncle Abe", "Pops", "Barnacle", "Gramps", "Tommy",
    "Jonah", "Pip", "Skip", "Archie", "Nico", "Ollie", "Scout"};

// Pictures of words that are signs, too: names of games and jackpots, and marks.
const std::set<std::string> kSignPictures{"word_name", "word_mini", "word_solo", "word_vs",
                                          "word_wild", "word_x2",   "word_x3"};

std::string chosen() {
  const char* speaks = std::getenv("SPEAKS");
  return speaks ? speaks : std::getenv("PICTURES") ? "en" : "th";
}

}  // namespace

Untranslated::Untranslated(eng::Driver& driver) : m_driver(driver), m_afterFrame(driver.afterFrame) {
  LocalizationSystem::ChangeAllLocalizationByString(chosen());
  if (chosen() != "th") return;
  m_driver.afterFrame = [this] {
    if (m_afterFrame) m_afterFrame();
    if (++m_frames % 10 == 0) look();
  };
}

Untranslated::~Untranslated() { m_driver.afterFrame = m_afterFrame; }

void Untranslated::look() {
  static const std::regex word("[A-Za-z]{2}"), thai("\xe0[\xb8\xb9]"), tag(R"(<[^<>]*>|\[[^\[\]]*\])"),
      number("[0-9][0-9,.:/]*"), space(R"(\s+)"), ofWords("(^|_)word(_|$)"),
      sent("|demo.*|[a-z*]+0|0web/.*", std::regex::icase);  // by the backend: players, pages
  for (const auto& label : eng::scene::all<eng::Label>()) {
    std::string text = label->text;
    if (!std::regex_search(text, word) || std::regex_search(text, thai) || label->object().name == "Name") continue;
    text = std::regex_replace(std::regex_replace(text, tag, ""), number, "0");
    text = std::regex_replace(text, space, " ");
    text.erase(0, text.find_first_not_of(' '));
    const std::string path = label->object().path();
    if (std::regex_match(text, sent) || kSigns.contains(text) || !m_driver.sees(path)) continue;
    if (m_told.insert(text).second) ADD_FAILURE() << '"' << text << "\" is English in every language, at " << path;
  }
  for (const auto& image : eng::scene::all<eng::Image>()) {
    if (!image->picture || image->fill <= 0) continue;
    const std::string name = image->picture->name.substr(image->picture->name.rfind('/') + 1);
    const std::string path = image->object().path();
    if (!std::regex_search(name, ofWords) || kSignPictures.contains(name) || !m_driver.sees(path)) continue;
    if (m_told.insert(name).second) ADD_FAILURE() << "The words of " << name << " are a picture alone, at " << path;
  }
}
