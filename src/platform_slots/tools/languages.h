#pragma once

#include "platform_slots/core/mult_lang.h"
#include "platform_slots/tools/skanim_controls.h"

// Pick the variant of the slots' language from lists in the order of MultLang::LangType.
namespace QEB_GAME_EX {

template <class T>
size_t langIndexIn(const std::vector<Ref<T>>& list) {  // the first one, where the language has none
  const size_t i = size_t(MultLang::NowLangType());
  return i < list.size() && list[i] ? i : 0;
}

// Shows the language's object, or the first, and hides the others.
class MultLangBehaviour : public Component {
 public:
  Ref<Object> GetActivedObject() const { return m_ObjList.at(m_ActivedObjIndex); }
  void AutoReference();                    // fills the gaps with children that are called like "Logo_zh_Hant"
  static int FindLangType(const Object&);  // -1: its name tells none

  std::vector<Ref<Object>> m_ObjList;
  FIELDS(m_ObjList)
  METHODS(AutoReference)

 protected:
  void onEnable() override { showOnly(langIndexIn(m_ObjList)); }
  void showOnly(size_t);

 private:
  size_t m_ActivedObjIndex = 0;
};

class SetObjActiveMultLang : public MultLangBehaviour {  // a language beyond its list changes nothing
 protected:
  void onEnable() override;
};

class MultLangDynamicString : public Component {
 public:
  std::string GetString() const;
  std::vector<std::string> m_StrList;
  FIELDS(m_StrList)
};

struct LangSpriteList {
  struct LangSpriteItem {
    MultLang::LangType Language = MultLang::en;
    Ref<Picture> LangSprite;
    FIELDS(Language, LangSprite)
  };
  Ref<Picture> GetLangSprite(MultLang::LangType = MultLang::NowLangType()) const;

  std::vector<LangSpriteItem> m_SpriteList;
  int32_t m_DefaultIndex = 0;
  FIELDS(m_SpriteList, m_DefaultIndex)
};

// Gives the language's picture to some images; without a list, to the first at or below its object.
class SetLangOnMultiObjects : public Component {
 public:
  Ref<Picture> GetMutLangSprite() const { return SpriteList.at(langIndexIn(SpriteList)); }

  std::vector<Ref<Image>> ImageList;
  std::vector<Ref<Picture>> SpriteList;
  FIELDS(ImageList, SpriteList)

 protected:
  void onStart() override;
};

class SetMultLangWithImage : public SetLangOnMultiObjects {  // only to the image beside it
 protected:
  void onCreate() override { ImageList = {object().get<Image>()}; }
};

// These two know five languages; any other, and one that has nothing, is English.
class SetSkanimMultiLangSkin : public Component {
 public:
  Ref<Skeleton> Target;
  std::string EnSkinName, Zh_HantSkinName, JaSkinName, Zh_HansSkinName, VnSkinName;
  FIELDS(Target, EnSkinName, Zh_HantSkinName, JaSkinName, Zh_HansSkinName, VnSkinName)

 protected:
  void onEnable() override;
};

class SkanimAnimeKeyMultiLang : public Component {
 public:
  Ref<SkanimAnimationCtrlEventKey> m_EventKey;
  std::vector<std::string> m_EnAnimeName, m_ZhHantAnimeName, m_JaAnimeName, m_ZhHansAnimeName, m_VnAnimeName;
  FIELDS(m_EventKey, m_EnAnimeName, m_ZhHantAnimeName, m_JaAnimeName, m_ZhHansAnimeName, m_VnAnimeName)

 protected:
  void onEnable() override;
};

class AutoLayoutWithMultLang : public Component {  // takes the size of the first child that is shown, once
 protected:
  void onEnable() override;

 private:
  bool m_IsAutoSetting = false;
};

}  // namespace QEB_GAME_EX
