#include "app/config/common_string_table.h"
#include "games/fish/brindor4/forts/fort.h"
#include "games/fish/common/forts/focus_icon.h"
#include "games/fish/common/forts/fort_system.h"

namespace Brindor4::Player {

// A button that takes up a skill, or puts it down. It shows how far the skill has cooled down, and the fish that it
// aims at; held for a while it says what it does.
class UISkillIcon : public Button {
 public:
  FIELDS_ON(Button, m_skill, m_tip, m_imgCDIcon, m_goAutoEffect, m_goTip, m_icon, m_FortSystem, m_Events)

 protected:
  void onCreate() override;
  void onUpdate() override;
  void onDown(const Pointer&) override;
  void onUp(const Pointer&) override;
  void onClick() override;

 private:
  Fort& fort() const { return dynamic_cast<Fort&>(m_FortSystem->GetLocalFort()); }
  void toggleTip(bool isOpen);
  void showTarget(bool hasShot);

  int32_t m_skill = 0, m_tip = 0;  // the number of its title; its explanation follows
  Ref<Image> m_imgCDIcon;
  Ref<Object> m_goAutoEffect, m_goTip;
  Ref<FocusIcon> m_icon;
  Ref<BD2Plus_FortSystem> m_FortSystem;
  Ref<BD2Plus_EventSystem> m_Events;
  bool m_bLongPointDown = false;
  bool m_isCoolingDown = false;
};

void UISkillIcon::onCreate() {
  using plexaslib::CommonStringTable;
  m_goTip->find("Title")->get<Label>()->text = CommonStringTable::GetMsg(uint32_t(m_tip));
  m_goTip->find("Words")->get<Label>()->text = CommonStringTable::GetMsg(uint32_t(m_tip + 1));
  m_goTip->setActive(false);
  m_icon->object().setActive(false);
}

void UISkillIcon::onUpdate() {
  constexpr float kRapid = 0.2f;
  if (!m_FortSystem->GetLocalFort().isLocalPlayer()) return;
  const CannonBase& cannon = fort().skill(m_skill);
  m_imgCDIcon->fill = cannon.isCoolingDown() && cannon.cooldown() > kRapid ? cannon.cooldownLeft() : 0;
  m_goAutoEffect->setActive(fort().ActiveCannon() == m_skill);
  showTarget(!std::exchange(m_isCoolingDown, cannon.isCoolingDown()) && m_isCoolingDown);
}

void UISkillIcon::showTarget(bool hasShot) {
  FocusTarget& target = fort().target();
  const bool isShown = fort().ActiveCannon() == m_skill && target.kind() != Kind::NONE;
  m_icon->object().setActive(isShown);
  if (!isShown) return;
  if (hasShot || m_icon->kind() != target.kind()) m_icon->SetFocusIcon(target.kind());
  m_icon->SetIconEnable(target.Keep());
}

// --- the button

void UISkillIcon::onDown(const Pointer& pointer) {
  constexpr float DEF_LONG_POINT_DOWN_TIME = 0.6f;
  Button::onDown(pointer);
  m_bLongPointDown = false;
  invoke({this, [this] { toggleTip(m_bLongPointDown = true); }}, DEF_LONG_POINT_DOWN_TIME);
}

void UISkillIcon::onUp(const Pointer& pointer) {
  Button::onUp(pointer);
  cancelInvokes();
  if (m_bLongPointDown) toggleTip(false);
}

void UISkillIcon::onClick() {
  Button::onClick();
  if (m_bLongPointDown) return;
  fort().SwitchSkill(m_skill);
  m_Events->EVENT_PLAYER_READY();  // who finds this button knows where they sit
}

void UISkillIcon::toggleTip(bool isOpen) {
  constexpr float kScales = 0.2f;
  tween::killOn(m_goTip);
  if (isOpen) m_goTip->setScale(Uniform(0)), m_goTip->setActive(true);
  tween::scale(m_goTip, Uniform(isOpen ? 1 : 0), kScales).onDone({this, [this, isOpen] {
    m_goTip->setActive(isOpen);
  }});
}

}  // namespace Brindor4::Player

REGISTER_COMPONENT(Brindor4::Player::UISkillIcon)
