#pragma once

#include "engine/engine.h"

// Corrections for screens of an unusual shape, and for texts. Each acts when it is enabled, not when the screen
// changes.
namespace QEB_GAME_EX {

class PlatformAdjustment : public Component {  // the host gives it the platform's offset and scale
 public:
  virtual void Init(Vec2 offset, float scale);
  std::vector<Ref<Object>> m_ScaleAndMoveGameObjectAry;
  FIELDS(m_ScaleAndMoveGameObjectAry)
};

// Moves, turns and scales its object on a lying screen that is very narrow or very wide.
class ScreenResize : public Component {
 public:
  virtual bool CheckSizeChange() const;
  virtual void Resize();

  Vec3 m_RelativePosition, m_RelativeRotation;
  float m_RelativeScale = 1;
  FIELDS(m_RelativePosition, m_RelativeRotation, m_RelativeScale)

 protected:
  void onEnable() override;
  virtual void CustomizedResize() {}
};

class ScreenResize_Straight : public ScreenResize {  // on an upright one that is more than twice as high as wide
 public:
  bool CheckSizeChange() const override;
};

class BackgroundResizeWith4to3 : public Component {  // borrows such a scale on screens near 4:3
 public:
  Ref<ScreenResize> m_ScreenResize;
  FIELDS(m_ScreenResize)

 protected:
  void onEnable() override;
};

// Scales its object so that what was drawn for the reference size covers the Screen around it.
class CanvasScalerEx : public Component {
 public:
  void Resize();
  Vec2 m_ReferenceResolution, m_TraditionalPosition;  // its place on screens near 4:3
  FIELDS(m_ReferenceResolution, m_TraditionalPosition)

 protected:
  void onEnable() override { Resize(); }
};

class SortSpritesOrder : public Component {  // lifts all widgets at and below its object together
 public:
  void GetSpriteRenderers();
  void PlusOrderIndex(int above);  // 0: as they were recorded
  METHODS(GetSpriteRenderers, PlusOrderIndex)

 protected:
  void onCreate() override { GetSpriteRenderers(); }

 private:
  std::vector<std::pair<Ref<Widget>, int>> m_OrderAry;
};

class TextAutoFitRectSize : public Component {  // shrinks its object until the text is as wide as its rectangle
 public:
  void DoAutoFit();
  void Reset() { object().setScale(m_OriRectScale); }
  Ref<Label> m_Text;
  FIELDS(m_Text)
  METHODS(DoAutoFit, Reset)

 protected:
  void onStart() override { m_OriRectScale = object().scale(); }

 private:
  Vec3 m_OriRectScale{1, 1, 1};
};

class AutoLayoutWithDynamicText : public Component {  // its object follows the size of a text, where it has a size
 public:
  Ref<Label> m_Text;
  Vec2 m_OffsetVect;
  FIELDS(m_Text, m_OffsetVect)

 protected:
  void onEnable() override { OnChange(); }
  void onUpdate() override;

 private:
  void OnChange();
  std::string m_TextLastStr;
};

}  // namespace QEB_GAME_EX
