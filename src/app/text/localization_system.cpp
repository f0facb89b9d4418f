#include "app/text/localization_system.h"

#include <algorithm>
#include <map>
#include <unordered_map>

#include "app/text/csv_reader.h"
#include "app/text/text_localizer.h"
#include "engine/assets/loader.h"
#include "engine/engine.h"
#include "engine/service/http.h"
#include "engine/service/store.h"

namespace {

using Ub3CsvReader::CsvReader;

constexpr const char* kLanguageKey = "LanguageKey";
constexpr std::array<const char*, 7> kCodes = {"zh-cht", "zh-chs", "en", "th", "khm", "vn", "mm"};
constexpr std::array<const char*, 7> kOfWebRequests = {"zh-TW", "zh-CN", "en", "th", "km", "vi", "my"};

// Has a column for each language. A row is taken apart at the first question for it: there are two thousand.
struct Table {
  struct Row {
    std::string_view line;  // until then
    std::vector<std::string> fields;
  };
  std::string text;
  std::array<size_t, 7> columns{};
  std::unordered_map<std::string, Row> rows;  // by their keys

  void read(const std::string& name);
  const std::string* find(const std::string& key, LocalizationSystem::Language);
};

void Table::read(const std::string& name) {
  text.clear();
  rows.clear();
  try {
    text = assets::readFile("app/" + name + ".csv");
  } catch (const std::exception& e) {
    log::write(log::Failure, std::string("there are no texts: ") + e.what());
    return;
  }
  const std::string_view all = text;
  const auto lineAt = [all](size_t at) { return all.substr(at, all.find('\n', at) - at); };
  const auto fields = CsvReader::CSVParser(lineAt(0));
  for (size_t i = 0; i < kCodes.size(); ++i) {
    columns[i] = size_t(std::find(fields.begin(), fields.end(), kCodes[i]) - fields.begin());
    if (columns[i] == fields.size()) log::write(log::Failure, name + " has no column " + kCodes[i]);
  }
  for (size_t at = lineAt(0).size() + 1; at < all.size();) {
    const std::string_view line = lineAt(at);
    const size_t comma = line.find(',');
    const auto key = CsvReader::CSVParser(line.substr(0, comma));
    if (key.empty() || comma == line.npos)
      log::write(log::Warning, name + ": a bad line: " + std::string(line));
    else
      rows.try_emplace(key[0], Row{line, {}});
    at += line.size() + 1;
  }
}

const std::string* Table::find(const std::string& key, LocalizationSystem::Language language) {
  const auto found = rows.find(key);
  if (found == rows.end()) return nullptr;
  auto& [line, fields] = found->second;
  if (!line.empty()) {
    fields = CsvReader::CSVParser(std::exchange(line, {}));
    if (fields.empty()) log::write(log::Warning, "a bad line in the table of texts: " + key);
    for (std::string& field : fields) field = withLineEnds(std::move(field));
  }
  const size_t column = columns[size_t(language)];
  return column < fields.size() ? &fields[column] : nullptr;
}

Table s_texts;
std::array<std::map<std::string, Ref<Font>>, 7> s_fonts;

void require(LocalizationSystem::Language language) {
  if (!LocalizationSystem::isInit) LocalizationSystem::Init();
  if (language < 0 || size_t(language) >= kCodes.size()) throw Error("there is no such language");
}

void shrink(Label& label, float size, float room) {
  constexpr float kLeast = 0.6f;
  for (label.fontSize = size; label.height() > room && label.fontSize > kLeast * size;) --label.fontSize;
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
  s_texts.read("LocalizationTable");
  s_fonts = {};
  readFonts();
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
  Table names;
  names.read("FontTable");
  for (const auto& [key, row] : names.rows)
    for (size_t language = 0; language < s_fonts.size(); ++language) {
      const std::string* name = names.find(key, Language(language));
      if (!name) continue;
      s_fonts[language][key] = nullptr;
      if (name->empty() || *name == "Arial.ttf" || !loadFont) continue;
      ++s_toCome;
      loadFont(*name, [=](Ref<Font> font) {
        s_fonts[language][key] = font;
        arrived();
      });
    }
  arrived();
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
  require(language);
  const std::string* text = s_texts.find(key, language);
  return text ? *text : key;
}

bool LocalizationSystem::HasKey(const std::string& key) {
  require(ChineseTraditional);
  return s_texts.find(key, ChineseTraditional);
}

bool LocalizationSystem::HasFontKey(const std::string& key) {
  require(ChineseTraditional);
  return s_fonts[ChineseTraditional].contains(key);
}

Ref<Font> LocalizationSystem::GetLocalizedFont(const std::string& key, Language language) {
  require(language);
  const auto& fonts = s_fonts[size_t(language)];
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
  require(language);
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
  if (m_figures)
    m_told = m_first;
  else if (!m_first.empty())
    m_told = LocalizationSystem::GetLocalizedValue(localizedString, LocalizationSystem::English);
  m_size = object().get<Label>()->fontSize;
  SetText();  // what has just been opened is seen before its onStart
}

void TextLocalizerUI::SetText() {
  Label& label = *object().get<Label>();
  if (!localizedString.empty() && label.text == m_told) label.text = m_told = words();
  if (const auto font = LocalizationSystem::GetLocalizedFont(localizedFont, LocalizationSystem::GetLanguage()))
    label.font = font;
  if (label.overflow == Label::Wrap && !m_first.empty()) fit(label);
}

void TextLocalizerUI::tell(std::vector<int64_t> figures) {
  m_figures = std::move(figures);
  if (m_size == 0) return;  // onCreate is still to come
  m_told = object().get<Label>()->text;
  SetText();
}

std::string TextLocalizerUI::words() const {
  constexpr size_t kPlaces = 6;
  std::string words = LocalizationSystem::GetLocalizedValue(localizedString);
  for (size_t i = 0; m_figures && i < kPlaces; ++i)
    words = text::replaced(std::move(words), text::format("{{{0}}}", {i}),
                           i < m_figures->size() && (*m_figures)[i] > 0 ? text::number((*m_figures)[i]) : "–");
  return words;
}

void TextLocalizerUI::fit(Label& label) const {
  constexpr float kSpare = 0.4f;  // a line's letters don't fill its height
  label.fontSize = m_size;
  if (label.text == m_first) return;
  const std::string words = std::exchange(label.text, m_first);
  const float room = std::max(object().size().y, label.height()) + kSpare * m_size;
  label.text = words;
  shrink(label, m_size, room);
}

void TextLocalizerUI::onStart() {
  SetText();
  LocalizationSystem::changed.add({this, &TextLocalizerUI::SetText});
}

void PictureLocalizerUI::onCreate() {
  const bool isOnSign = pictures.empty() && !object().get<Image>();
  if (!isOnSign && LocalizationSystem::GetLanguage() == LocalizationSystem::English) return setEnabled(false);
  if (pictures.empty()) pictures.push_back((isOnSign ? *object().parent() : object()).get<Image>());
  if (!isOnSign)
    for (const Ref<Image>& image : pictures) image->fill = 0;
  m_size = object().get<Label>()->fontSize;
  onLate();
  object().get<Label>()->setEnabled(false);  // until the picture has its first colour of an animation that begins now
}

void PictureLocalizerUI::onLate() {
  constexpr float kRoom = 1.3f;  // for marks above and below the letters
  const Ref<Image> image = pictures[0];
  const Ref<Label> label = object().get<Label>();
  label->color = image->color;  // what dims or hides the picture goes for its words
  label->depth = image->depth;
  label->setEnabled(image->enabled());
  if (m_told == image->picture) return;
  m_told = image->picture;
  const std::string name = m_told ? m_told->name.substr(m_told->name.rfind('/') + 1) : "";
  label->text = m_told ? LocalizationSystem::GetLocalizedValue(text::replaced(localizedString, "*", name)) : "";
  shrink(*label, m_size, kRoom * object().size().y);
}

void TextFontUI::SetText() {
  if (const auto font = LocalizationSystem::GetLocalizedFont(localizedFont, LocalizationSystem::GetLanguage()))
    object().get<Label>()->font = font;
}

void TextFontUI::onStart() {
  SetText();
  LocalizationSystem::changed.add({this, &TextFontUI::SetText});
}

REGISTER_COMPONENT(TextLocalizerUI)
REGISTER_COMPONENT(PictureLocalizerUI)
REGISTER_COMPONENT(TextFontUI)
