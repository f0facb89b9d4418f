/*
 * Serves texts by number from XML files in the player's language, and the agreement text from
 * files of its own. GetMsg and withNumber end in StringTable::text, which calls load before it
 * searches, so a change of language takes effect at the next look-up without a signal. The
 * OnConfigLoaded methods only do that reading early. Agreement texts skip the tables: StartLoad
 * takes a whole file into s_text. Both paths find their files through packagedText, and a file
 * that can't be read ends in a log line and not in an exception.
 */
#include "app/config/string_table.h"

#include "app/config/agreement_msg.h"
#include "app/config/common_string_table.h"
#include "app/config/game_error_code.h"
#include "app/text/localization_system.h"
#include "engine/assets/loader.h"
#include "engine/engine.h"
#include "engine/service/xml.h"

namespace plexaslib {
namespace {

StringTable& errorTable() {
  // Made at the first call and never destroyed, so a look-up while the program shuts down still
  // finds its table.
  static auto& table = *new StringTable("ErrorCodeStringTable.xml", "Undefined Error:");
  return table;
}

StringTable& commonTable() {
  static auto& table = *new StringTable("CommonStringTable.xml", "Undefined CommonString:");
  return table;
}

}  // namespace

std::string packagedText(const std::string& file) {
  // Without a slash rfind gives npos, and adding 1 wraps it to 0, so the whole of `file` is the
  // name. "Message/Rules.xml" gives 8, and the language folder goes in between "Message/" and
  // "Rules.xml".
  const size_t name = file.rfind('/') + 1;
  const std::string own = "app/" + file.substr(0, name) + LocalizationSystem::GetLangStr() + "/" + file.substr(name);
  return assets::readFile(assets::hasFile(own) ? own : "app/" + file);
}

// The result points into `text`, which must outlive it.
std::string_view from(std::string_view text, std::string_view tag) {
  const size_t at = text.find(tag);
  if (at == text.npos) throw Error("there is no " + std::string(tag));
  return text.substr(at);
}

void StringTable::load() {
  const std::string language = LocalizationSystem::GetLangStr();
  // The language is noted before the file is read, so a missing or broken file is tried once per
  // language and not at every look-up. The old texts go first in any case: after a failure the
  // numbers show as missing, not in the former language.
  if (std::exchange(m_language, language) == language) return;
  m_texts.clear();
  std::string file;
  try {
    file = packagedText("Message/" + m_file);
  } catch (const std::exception& e) {
    log::write(log::Warning, m_file + " read error![" + e.what() + "]");
    return;
  }
  try {
    for (const Xml& msg : Xml::parse(from(file, "<data>")).all("//msg")) {
      int64_t code = 0;
      if (text::parse(msg.get("code"), code)) {
        // The first text of a repeated code stays, as emplace doesn't replace.
        m_texts.emplace(uint32_t(code), withLineEnds(msg.text()));
      } else {
        log::write(log::Warning, m_file + ": a text without a number: " + msg.text());
      }
    }
    log::write(log::Info, "load " + m_file + " success.");
  } catch (const std::exception& e) {
    log::write(log::Failure, m_file + " parse fail: " + e.what());
  }
}

std::string StringTable::text(uint32_t code) {
  load();
  const auto found = m_texts.find(code);
  return found == m_texts.end() ? m_missing + std::to_string(code) : found->second;
}

std::string GameErrorCode::GetMsg(uint32_t code) { return errorTable().text(code); }
std::string GameErrorCode::withNumber(uint32_t code, std::string_view between) {
  // With "Wrong password" for code 5 and a space between, this gives "Wrong password (5)".
  return text::format("{0}{1}({2})", {GetMsg(code), between, code});
}
void GameErrorCode::OnConfigLoaded() { errorTable().load(); }

std::string CommonStringTable::GetMsg(uint32_t code) { return commonTable().text(code); }
void CommonStringTable::OnConfigLoaded() { commonTable().load(); }

static std::string agreementIn(const std::string& language) {
  const std::string file = "AgreementMsg_" + language + ".xml";
  try {
    return packagedText("Message/" + file);
  } catch (const std::exception& e) {
    log::write(log::Warning, file + " read error![" + e.what() + "]");
    // Empty stands for failure: StartLoad then keeps the text it has, and inAllLanguages adds
    // nothing.
    return "";
  }
}

void AgreementMsg::StartLoad() {
  switch (LocalizationSystem::GetLanguage()) {
    case LocalizationSystem::English:
      s_language = "EN";
      break;
    case LocalizationSystem::Thailand:
      s_language = "TH";
      break;
    case LocalizationSystem::KHM:
      s_language = "KH";
      break;
    case LocalizationSystem::VN:
      s_language = "VN";
      break;
    case LocalizationSystem::MM:
      s_language = "MM";
      break;
    default:
      // Another language leaves s_language as it was, and that file is read again.
      break;
  }
  if (std::string text = agreementIn(s_language); !text.empty()) s_text = std::move(text);
}

std::string AgreementMsg::inAllLanguages() {
  std::string all;
  for (const char* language : {"EN", "TH", "KH", "VN", "MM"}) all += agreementIn(language);
  return all;
}

}  // namespace plexaslib
