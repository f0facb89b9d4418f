#pragma once

#include "games/fish/brindor2/rules/game_define.h"
#include "games/fish/common/sea/fish_system.h"

// The grounds of the kings' stages. They go by the script's time, so that everybody sees them alike.
namespace BD2 {

using namespace fishing;

class BD2_bgCtrl : public Component {
 public:
  virtual void Prepare() {}        // its king is announced for the next stage
  virtual void PrepareToShow() {}  // its stage begins
  virtual void Show() {}           // and runs, for who comes late
  virtual void Hide() {}

  FIELDS(m_FishSystem)

 protected:
  float ScriptTime() const { return m_FishSystem->clock().local(); }

 private:
  Ref<fishing::BD2Plus_FishSystem> m_FishSystem;
};

// The ring that the octopus kings look out of.
class BD2_bgTacoCtrl : public BD2_bgCtrl {
 public:
  enum TacoBgState { NONE, PREPARE, PREPARE_TO_SHOW, SHOW };
  void Prepare() override { m_tacoBgState = PREPARE; }
  void PrepareToShow() override;
  void Show() override { m_tacoBgState = SHOW; }
  void Hide() override { m_tacoBgState = NONE; }

  FIELDS_ON(BD2_bgCtrl, m_tfRotBg)

 protected:
  void onLate() override;

 private:
  Ref<Object> m_tfRotBg;
  TacoBgState m_tacoBgState = NONE;
  Tween m_twRot;
};

// An endless sea: a picture and its mirror image scroll to the left.
class BD2_bgLanternCtrl : public BD2_bgCtrl {
 public:
  void Prepare() override;
  void PrepareToShow() override;
  void Show() override;
  void Hide() override;

  FIELDS_ON(BD2_bgCtrl, m_tfScrollCntr, m_vecTfScroll, m_Mask)

 protected:
  void onLate() override;

 private:
  Ref<Object> m_tfScrollCntr;
  std::vector<Ref<Object>> m_vecTfScroll;
  Ref<Image> m_Mask;
  Tween m_twAlphaMask;
  bool m_scrolls = false;
};

// A lair that breathes, faster when its king is there.
class BD2_bgCrabCtrl : public BD2_bgCtrl {
 public:
  void Prepare() override { pulse(m_v3PrepareScaleTo, m_v3PrepareScaleFrom); }
  void PrepareToShow() override { Show(); }
  void Show() override { pulse(m_v3ShowScaleTo, m_v3ShowScaleFrom); }
  void Hide() override { stopAll(); }

  FIELDS_ON(BD2_bgCtrl, m_tfScale, m_v3PrepareScaleFrom, m_v3PrepareScaleTo, m_v3ShowScaleFrom, m_v3ShowScaleTo)

 private:
  void pulse(Vec3 one, Vec3 other);
  Routine breathe(Vec3 one, Vec3 other);

  Ref<Object> m_tfScale;
  Vec3 m_v3PrepareScaleFrom{1, 1, 1}, m_v3PrepareScaleTo{1.04f, 1.04f, 1}, m_v3ShowScaleFrom{1, 1, 1},
      m_v3ShowScaleTo{1.12f, 1.12f, 1};
};

// Two doors that open with a rumble.
class BD2_bgCrcdlCtrl : public BD2_bgCtrl {
 public:
  void Prepare() override;
  void PrepareToShow() override;
  void Show() override;

  FIELDS_ON(BD2_bgCtrl, m_tfShakeCntr, m_Dark, m_Left, m_Right, m_openBy)

 protected:
  void onUpdate() override;

 private:
  void open(float share);

  Ref<Object> m_tfShakeCntr, m_Left, m_Right;
  Ref<Image> m_Dark;
  float m_openBy = 600;
  Tween m_opening;
  bool m_isShaking = false;
};

}  // namespace BD2
