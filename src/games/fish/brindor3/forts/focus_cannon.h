#pragma once

#include "games/fish/brindor3/rules/fish_kind.h"
#include "games/fish/common/forts/cannon_targeted.h"

namespace Brindor3::Player {

using namespace fish;

// The picture at a seat of the kind that its focus cannon shoots, and what that pays; grey while there is none.
class FocusIcon : public Component {
 public:
  void SetFocusIcon(Kind);  // it throbs when it is shown already
  void SetIconEnable(bool isOn) { m_sptIcon->material = isOn ? Ref<Material>() : m_Grey; }
  Kind kind() const { return m_Kind; }

  FIELDS(m_sptIcon, m_focusOdds, m_Grey, m_arrFocusIcon, m_Kinds, m_Data)

 private:
  Ref<Image> m_sptIcon;
  Ref<Label> m_focusOdds;
  Ref<Material> m_Grey;
  std::vector<Ref<Picture>> m_arrFocusIcon;
  std::vector<int32_t> m_Kinds;  // whose each is
  Ref<BD2Plus_GameData> m_Data;
  Kind m_Kind = Kind::NONE;
};

// When its fish is gone it goes on to the next of that kind; for a crab that carries a bonus, any other will do.
class FocusCannon : public Cannon_Targeted {
 public:
  explicit FocusCannon(fish::Fort&);
  void Initialize() override;
  void Release() override;
  void Update(float deltaTime) override;
  void Shoot(Vec2 position) override;
  void Shoot(const SyncBulletData&) override;

 protected:
  BulletBase& spawnLocal(Vec2 position) override;
  void searchTarget() override;

 private:
  FishBase* substituteFor(Kind) const;
  Ref<FocusIcon> m_icon;
};

}  // namespace Brindor3::Player
