#include "games/slots/ombrisk/can_message.h"

#include "app/text/localization_system.h"

REGISTER_COMPONENT(Ombrisk_CanMessageView)

constexpr const char* kGoodLuck = "id_ombrisk_good_luck";
constexpr float kShownY = -179, kHiddenY = -225;

void Ombrisk_CanMessageView::slide(float y) {
  constexpr float kSlideTime = 0.25f;
  m_y = y;
  tween::killOn(m_TfCanMessageFrame);
  tween::move(m_TfCanMessageFrame, {0, y}, kSlideTime).ease(Ease::OutQuad);
}

void Ombrisk_CanMessageView::show(const std::string& id, int32_t number, int32_t line) {
  cancelInvoke({this, &Ombrisk_CanMessageView::DelayToClose});
  m_isWish = id == kGoodLuck;
  m_LbCanMessage->text = text::format(LocalizationSystem::GetLocalizedValue(id), {number, line});
  if (m_y != kShownY) slide(kShownY);
}

void Ombrisk_CanMessageView::Spin(bool isAutoSpin) {
  constexpr float kCloseTime = 1.5f;
  stopWaiting();
  const bool wasShown = m_y == kShownY;
  if (!isAutoSpin) show(kGoodLuck);
  if (wasShown || isAutoSpin) invoke({this, &Ombrisk_CanMessageView::DelayToClose}, kCloseTime);
}

void Ombrisk_CanMessageView::DisableFrame() {
  if (!m_isWish) slide(kHiddenY);
}

void Ombrisk_CanMessageView::DelayToClose() { slide(kHiddenY); }

void Ombrisk_CanMessageView::waitForSpin() {
  constexpr float kIdleTime = 10;
  stopWaiting();
  invoke({this, &Ombrisk_CanMessageView::NoWin}, kIdleTime);
}

void Ombrisk_CanMessageView::stopWaiting() { cancelInvoke({this, &Ombrisk_CanMessageView::NoWin}); }
