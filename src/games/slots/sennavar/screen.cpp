#include "games/slots/sennavar/screen.h"

#include "app/text/localization_system.h"
#include "engine/service/device.h"
#include "platform_slots/host/main_game_host.h"

REGISTER_COMPONENT(QEB_GAME_EX::G121_GameScreenResize)
REGISTER_COMPONENT(QEB_GAME_EX::G121_InfoResize)
REGISTER_COMPONENT(QEB_GAME_EX::G121_InfoExtra)

namespace QEB_GAME_EX {
namespace {
constexpr float kLongRatio = 2.111f, kTabletRatio = 1.335f;
}

void G121_GameScreenResize::onCreate() {
  m_heard.add(MainGameHostEx::s_Event_AfterStartGameRequest,
              {this, [this] { invoke({this, &G121_GameScreenResize::ResizeResolution}, 0.1); }});
}

void G121_GameScreenResize::ResizeResolution() {
  const float ratio = device().screen.y / device().screen.x;
  if (ratio >= kLongRatio) {
    Resize();
    BackGround->m_ReferenceResolution = m_LongResolution;
  }
  if (ratio <= kTabletRatio) BackGround->m_ReferenceResolution = m_iPadResolution;
  BackGround->Resize();
}

void G121_GameScreenResize::Resize() {
  const Vec3 before = object().scale();
  ScreenResize::Resize();
  object().setScale(device().platform == Device::Android ? Vec3{1, 1, 1} * m_RelativeScale
                    : device().platform == Device::Ios   ? Vec3{1, 1, 1} * m_IOSRelativeScale
                                                         : before);
}

void G121_InfoResize::onCreate() {
  if (device().screen.x / device().screen.y <= kTabletRatio) Resize();
}

void G121_InfoExtra::onCreate() {
  m_heard.add(MainGameHostEx::s_Event_AfterStartGameRequest, {this, &G121_InfoExtra::OnAfterStartGameRequest});
}

void G121_InfoExtra::OnAfterStartGameRequest(const StartGameExArgs& start) {
  const Json spins = start.SpecialOddsJson["fever"];
  const std::string words = LocalizationSystem::GetLocalizedValue("id_rule_pearl_shells_first_three");
  for (const Ref<Label>& rule : m_FreeSpinTextAry)
    rule->text = text::format(words, {spins.at(2).whole(), spins.at(3).whole(), spins.at(4).whole()});
}

}  // namespace QEB_GAME_EX
