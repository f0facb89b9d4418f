#pragma once

#include "engine/engine.h"

// The light behind a banner's icon, one for each kind of banner. It is clear and its object inactive until it is shown;
// frames that stand below it play while it is.
namespace fish {

class BonusEffectBgBase : public Component {
 public:
  virtual void Show();
  void Hide();
  FIELDS(m_imgEfft, m_vecEfft)

 protected:
  virtual void FadeIn(float time);
  void spin();

  Ref<Image> m_imgEfft;
  std::vector<Ref<Image>> m_vecEfft;
};

class BonusEffectBgBomb : public BonusEffectBgBase {  // spins and throbs
 public:
  void Show() override;
};

class BonusEffectBgKing : public BonusEffectBgBase {  // grows and spins
 public:
  void Show() override;
};

class BonusEffectBgElectric : public BonusEffectBgBase {  // its further images flicker
 protected:
  void FadeIn(float time) override;

 private:
  Routine flicker(float after);
};

}  // namespace fish
