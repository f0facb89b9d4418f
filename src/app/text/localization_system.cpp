#include "app/text/localization_system.h"

#include <algorithm>

#include "app/text/csv_reader.h"
#include "app/text/text_localizer.h"
#include "engine/assets/loader.h"
#include "engine/engine.h"
#include "engine/service/http.h"
#include "engine/service/store.h"

namespace {

constexpr const char* kLanguageKey = "LanguageKey";
constexpr std::array<const char*, 7> kCodes = {"zh-cht", "zh-chs", "en", "th", "khm", "vn", "mm"};
constexpr std::array<const char*, 7> kOfWebRequests = {"zh-TW", "zh-CN", "en", "th", "km", "vi", "my"};

// Calls `use` with each row's key and, by language, its cell. Bad rows are left out with a line in the log.
template <class F>
void eachRow(const char* table, F&& use) {
  std::string text;
  try {
    text = assets::readFile("app/" + std::string(table) + ".csv");
  } catch (const std::exception& e) {
    log::write(log::Failure, std::string("there are no texts: ") + e.what());
    return;
  }
  std::array<size_t, 7> columns{};
  bool isHeader = true;
  for (size_t at = 0, end = 0; at < text.size(); at = end + 1) {
    end = std::min(text.find('\n', at), text.size());
    const auto fields = Ub3CsvReader::CsvReader::CSVParser(std::string_view(text).substr(at, end - at));
    if (std::exchange(isHeader, false)) {
      for (size_t i = 0; i < kCodes.size(); ++i) {
        columns[i] = size_t(std::find(fields.begin(), fields.end(), kCodes[i]) - fields.begin());
        if (columns[i] == fields.size()) log::write(log::Failure, std::string(table) + " has no column " + kCodes[i]);
      }
      continue;
    }
    if (fields.size() < 2) {
      log::write(log::Warning, std::string(table) + ": a bad line: " + text.substr(at, end - at));
      continue;
    }
    for (size_t i = 0; i < columns.size(); ++i)
      if (columns[i] < fields.size()) use(i, fields[0], fields[columns[i]]);
  }
}

}  // namespace

std::string withLineEnds(std::string text) { return text::replaced(std::move(text), "\\n", "\n"); }

void LocalizationSystem::Init() {
  isInit = true;
  if (!settings::has(kLanguageKey)) {
    s_current = English;
    settings::set(kLanguageKey, kCodes[English]);
    settings::save();
  }
  const auto stored = std::find(kCodes.begin(), kCodes.end(), settings::get(kLanguageKey));
  if (stored != kCodes.end()) s_current = Language(stored - kCodes.begin());
  http::language = kOfWebRequests[size_t(s_current)];
  s_words = {};
  readTexts();
  readFonts();
}

void LocalizationSystem::readTexts() {
  eachRow("LocalizationTable", [](size_t language, const std::string& key, const std::string& cell) {
    s_words[language].texts.emplace(key, withLineEnds(cell));
  });
}

void LocalizationSystem::readFonts() {
  static int s_toCome = 0;
  fontLoadDone = false;
  s_toCome = 1;
  const auto arrived = [] {
    if (--s_toCome > 0) return;
    fontLoadDone = true;
    log::write(log::Info, "===============Load font success===============");
  };
  eachRow("FontTable", [&](size_t language, const std::string& key, const std::string& name) {
    auto& fonts = s_words[language].fonts;
    if (!fonts.emplace(key, nullptr).second || name.empty() || name == "Arial.ttf" || !loadFont) return;
    ++s_toCome;
    loadFont(name, [=](Ref<Font> font) {
      s_words[language].fonts[key] = font;
      arrived();
    });
  });
  arrived();
}

LocalizationSystem::Words& LocalizationSystem::wordsOf(Language language) {
  if (!isInit) Init();
  if (language < 0 || size_t(language) >= s_words.size()) throw Error("there is no such language");
  return s_words[size_t(language)];
}

LocalizationSystem::Language LocalizationSystem::GetLanguage() {
  if (!isInit) Init();
  return s_current;
}

std::string LocalizationSystem::GetLangStr() { return settings::get(kLanguageKey, kCodes[English]); }

std::string LocalizationSystem::GetLocalizedValue(const std::string& key) {
  return GetLocalizedValue(key, GetLanguage());
}

std::string LocalizationSystem::GetLocalizedValue(const std::string& key, Language language) {
  const auto& texts = wordsOf(language).texts;
  const auto found = texts.find(key);
  return found == texts.end() ? key : found->second;
}

bool LocalizationSystem::HasKey(const std::string& key) { return wordsOf(ChineseTraditional).texts.contains(key); }
bool LocalizationSystem::HasFontKey(const std::string& key) { return wordsOf(ChineseTraditional).fonts.contains(key); }

Ref<Font> LocalizationSystem::GetLocalizedFont(const std::string& key, Language language) {
  const auto& fonts = wordsOf(language).fonts;
  const auto found = fonts.find(HasFontKey(key) ? key : "CommonFont");
  return found == fonts.end() ? nullptr : found->second;
}

std::string LocalizationSystem::GetGameIconName(const std::string& key) {
  if (!gameIconNameJson.has(key)) return "";
  const Json names = gameIconNameJson[key];
  const std::string language = GetLangStr();
  if (!names.has(language) && !names.has("en"))
    log::write(log::Failure, "[LocalizationSystem]GetGameIconName exception = " + key + " has no English name");
  return names[names.has(language) ? language : "en"].text();
}

void LocalizationSystem::ChangeAllLocalization(Language language) {
  wordsOf(language);
  s_current = language;
  http::language = kOfWebRequests[size_t(language)];
  settings::set(kLanguageKey, kCodes[size_t(language)]);
  settings::save();
  changed();
}

void LocalizationSystem::ChangeAllLocalizationByString(std::string_view code) {
  const auto found = std::find(kCodes.begin() + English, kCodes.end(), code);
  if (found != kCodes.end()) ChangeAllLocalization(Language(found - kCodes.begin()));
}

void TextLocalizerUI::onCreate() {
  m_first = object().get<Label>()->text;
  if (!m_first.empty()) m_told = LocalizationSystem::GetLocalizedValue(localizedString, LocalizationSystem::English);
  m_size = object().get<Label>()->fontSize;
  SetText();  // what has just been opened is seen before its onStart
}

void TextLocalizerUI::SetText() {
  Label& label = *object().get<Label>();
  if (!localizedString.empty() && label.text == m_told)
    label.text = m_told = LocalizationSystem::GetLocalizedValue(localizedString);
  if (const auto font = LocalizationSystem::GetLocalizedFont(localizedFont, LocalizationSystem::GetLanguage()))
    label.font = font;
  if (label.overflow == Label::Wrap && !m_first.empty()) fit(label);
}

void TextLocalizerUI::fit(Label& label) const {
  constexpr float kLeast = 0.6f, kSpare = 0.4f;  // a line's letters don't fill its height
  label.fontSize = m_size;
  if (label.text == m_first) return;
  const std::string words = std::exchange(label.text, m_first);
  const float room = std::max(object().size().y, label.height()) + kSpare * m_size;
  label.text = words;
  while (label.height() > room && label.fontSize > kLeast * m_size) --label.fontSize;
}

void TextLocalizerUI::onStart() {
  SetText();
  LocalizationSystem::changed.add({this, &TextLocalizerUI::SetText});
}

void TextLocalizerUI::onDestroy() { LocalizationSystem::changed.remove({this, &TextLocalizerUI::SetText}); }

void PictureLocalizerUI::onCreate() {
  const bool isOnSign = pictures.empty() && !object().get<Image>();
  if (!isOnSign && LocalizationSystem::GetLanguage() == LocalizationSystem::English) return setEnabled(false);
  if (pictures.empty()) pictures.push_back((isOnSign ? *object().parent() : object()).get<Image>());
  if (!isOnSign)
    for (const Ref<Image>& image : pictures) image->fill = 0;
  onLate();
}

void PictureLocalizerUI::onLate() {
  const Ref<Image> image = pictures[0];
  const Ref<Label> label = object().get<Label>();
  label->color = image->color;  // what dims or hides the picture goes for its words
  label->depth = image->depth;
  label->setEnabled(image->enabled());
  if (m_told == image->picture) return;
  m_told = image->picture;
  const std::string name = m_told ? m_told->name.substr(m_told->name.rfind('/') + 1) : "";
  label->text = m_told ? LocalizationSystem::GetLocalizedValue(text::replaced(localizedString, "*", name)) : "";
}

void TextFontUI::SetText() {
  if (const auto font = LocalizationSystem::GetLocalizedFont(localizedFont, LocalizationSystem::GetLanguage()))
    object().get<Label>()->font = font;
}

void TextFontUI::onStart() {
  SetText();
  LocalizationSystem::changed.add({this, &TextFontUI::SetText});
}

void TextFontUI::onDestroy() { LocalizationSystem::changed.remove({this, &TextFontUI::SetText}); }

REGISTER_COMPONENT(TextLocalizerUI)
REGISTER_COMPONENT(PictureLocalizerUI)
REGISTER_COMPONENT(TextFontUI)
