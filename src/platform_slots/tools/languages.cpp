/*
 * Chooses objects, strings, pictures, skins and animation names by the index of the slots' present
 * language, with a fallback where it has no entry. Objects, skins and animation names are chosen
 * on enabling, so a change of language shows at the next enabling. SetLangOnMultiObjects sets its
 * pictures in onStart, and strings are looked up at each call of GetString.
 */
#include "platform_slots/tools/languages.h"

REGISTER_COMPONENT(QEB_GAME_EX::MultLangBehaviour)
REGISTER_COMPONENT(QEB_GAME_EX::SetObjActiveMultLang)
REGISTER_COMPONENT(QEB_GAME_EX::MultLangDynamicString)
REGISTER_COMPONENT(QEB_GAME_EX::SetLangOnMultiObjects)
REGISTER_COMPONENT(QEB_GAME_EX::SetMultLangWithImage)
REGISTER_COMPONENT(QEB_GAME_EX::SetSkanimMultiLangSkin)
REGISTER_COMPONENT(QEB_GAME_EX::SkanimAnimeKeyMultiLang)
REGISTER_COMPONENT(QEB_GAME_EX::AutoLayoutWithMultLang)

namespace QEB_GAME_EX {
namespace {

template <class T>
const T& oneOfFive(const T& en, const T& zhHant, const T& ja, const T& zhHans, const T& vn) {
  // The slots follow the order of MultLang::LangType, so a change there must be made here, too.
  // Indices 3, 5 and 6 have no argument of their own and point to English.
  const T* const byLanguage[MultLang::Max] = {&en, &zhHant, &ja, &en, &zhHans, &en, &en, &vn};
  const T& chosen = *byLanguage[MultLang::NowLangType()];
  return chosen.empty() ? en : chosen;
}

std::string inSmallLetters(std::string_view words) {
  std::string small;
  // std::tolower is undefined for negative values, which a plain char can have, hence the cast.
  for (const char letter : words) small += char(std::tolower(uint8_t(letter)));
  return small;
}

}  // namespace

void MultLangBehaviour::showOnly(size_t index) {
  m_ActivedObjIndex = index;
  // An empty list never reaches m_ObjList[index], so index 0 is fine for it. Objects are compared,
  // not indices, so one that stands for several languages stays shown.
  for (const Ref<Object>& variant : m_ObjList)
    if (variant) variant->setActive(variant == m_ObjList[index]);
}

int MultLangBehaviour::FindLangType(const Object& variant) {
  // The first language whose name follows an underscore anywhere in the object's name wins,
  // whatever the case of the letters: "Logo_zh_Hant" is searched for "_zh_hant".
  for (int language = 0; language < MultLang::Max; ++language)
    if (inSmallLetters(variant.name).find("_" + inSmallLetters(enumName(MultLang::LangType(language)))) !=
        std::string::npos)
      return language;
  return -1;
}

void MultLangBehaviour::AutoReference() {
  // A -1 turns into the largest size_t and fails the size check. The list isn't lengthened here,
  // so it needs a slot for each language that is to be filled.
  for (const Ref<Object>& child : object().children())
    if (const size_t i = size_t(FindLangType(*child)); i < m_ObjList.size() && !m_ObjList[i]) m_ObjList[i] = child;
}

void SetObjActiveMultLang::onEnable() {
  // Without the base's fallback to the first object, an empty slot within the list hides all the
  // others.
  if (size_t(MultLang::NowLangType()) < m_ObjList.size()) showOnly(size_t(MultLang::NowLangType()));
}

std::string MultLangDynamicString::GetString() const {
  const size_t i = size_t(MultLang::NowLangType());
  if (!enabled()) return "";
  if (i < m_StrList.size() && !m_StrList[i].empty()) return m_StrList[i];
  return m_StrList.size() > 1 ? m_StrList[0] : "";
}

Ref<Picture> LangSpriteList::GetLangSprite(MultLang::LangType language) const {
  for (const LangSpriteItem& item : m_SpriteList)
    if (item.Language == language && item.LangSprite) return item.LangSprite;
  // m_DefaultIndex is a place in the list, not a language; at() throws if it lies outside.
  return m_SpriteList.empty() ? nullptr : m_SpriteList.at(size_t(m_DefaultIndex)).LangSprite;
}

void SetLangOnMultiObjects::onStart() {
  if (ImageList.empty()) ImageList = {object().first<Image>()};
  for (const Ref<Image>& image : ImageList) {
    if (!image) continue;
    image->picture = GetMutLangSprite();
    image->nativeSize();
  }
}

void SetSkanimMultiLangSkin::onEnable() {
  Target->skin = oneOfFive(EnSkinName, Zh_HantSkinName, JaSkinName, Zh_HansSkinName, VnSkinName);
  Target->reload();
}

void SkanimAnimeKeyMultiLang::onEnable() {
  const auto& names = oneOfFive(m_EnAnimeName, m_ZhHantAnimeName, m_JaAnimeName, m_ZhHansAnimeName, m_VnAnimeName);
  auto& keys = m_EventKey->m_SkanimAnimationCtrlInfoAry;
  // With lists of different lengths the keys keep the names they have, rather than being renamed
  // in part.
  if (names.size() != keys.size()) return;
  for (size_t i = 0; i < keys.size(); ++i) keys[i].m_sAnimationName = names[i];
}

void AutoLayoutWithMultLang::onEnable() {
  // The flag is exchanged only after a shown child is found, so without one the next enabling
  // tries again.
  for (const Ref<Object>& child : object().children())
    if (child->activeSelf() && !std::exchange(m_IsAutoSetting, true)) object().setSize(child->size());
}

}  // namespace QEB_GAME_EX
