#pragma once

#include "engine/engine.h"

// Beside a Button or Toggle whose look is more than one picture: gives any number of labels, images and groups of
// objects their looks while it rests, is pressed or can't be used. What rests is as the scene has it; a look without a
// picture or material keeps that one.
class PX_U_MultiButtonTransition : public Component {
 public:
  struct ColorSet {
    eng::Color Color;
    Ref<eng::Material> Material;
    FIELDS(Color, Material)
  };
  struct ImgColorSet {
    Ref<Picture> Sprite;
    eng::Color Color;
    Ref<eng::Material> Material;
    FIELDS(Sprite, Color, Material)
  };
  struct TextObj {
    Ref<Label> Text;
    ColorSet Normal, Pressed, Disabled;
    FIELDS(Text, Normal, Pressed, Disabled)
  };
  struct ImgObj {
    Ref<Image> Img;
    ImgColorSet Normal, Pressed, Disabled;
    FIELDS(Img, Normal, Pressed, Disabled)
  };
  struct GroupObj {  // one of them is shown
    Ref<Object> Normal, Pressed, Disabled;
    FIELDS(Normal, Pressed, Disabled)
  };
  std::vector<TextObj> m_GlyphraList, m_TextList;
  std::vector<ImgObj> m_ImgList;
  std::vector<GroupObj> m_GroupObjList;
  FIELDS(m_GlyphraList, m_TextList, m_ImgList, m_GroupObjList)

 protected:
  void onStart() override;
  void onUpdate() override;

 private:
  enum State : uint8_t { Normal, Pressed, Disabled };
  void show(State);
  void touched(State);
  Ref<Button> m_MainButton;
  bool m_LastInteractable = false;
};
