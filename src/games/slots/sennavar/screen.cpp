/*
 * Fits game and background to the screen's shape and writes the free spins into the rules. Both
 * wait for the event after the start request, while the info page is fitted as soon as it is
 * created.
 */
#include "games/slots/sennavar/screen.h"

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
  // Height by width: 600 x 1300 gives 2.17 and is long, 768 x 1024 gives 1.33 and is a tablet, 720
  // x 1280 gives 1.78 and keeps the usual resolution.
  const float ratio = device().screen.y / device().screen.x;
  if (ratio >= kLongRatio) {
    Resize();
    BackGround->m_ReferenceResolution = m_LongResolution;
  }
  if (ratio <= kTabletRatio) BackGround->m_ReferenceResolution = m_iPadResolution;
  BackGround->Resize();
}

void G121_GameScreenResize::Resize() {
  // Read before the base class resizes, to be put back on other platforms.
  const Vec3 before = object().scale();
  ScreenResize::Resize();
  object().setScale(device().platform == Device::Android ? Vec3{1, 1, 1} * m_RelativeScale
                    : device().platform == Device::Ios   ? Vec3{1, 1, 1} * m_IOSRelativeScale
                                                         : before);
}

void G121_InfoResize::onCreate() {
  // Width by height, the reverse of the ratio above.
  if (device().screen.x / device().screen.y <= kTabletRatio) Resize();
}

void G121_InfoExtra::onCreate() {
  m_heard.add(MainGameHostEx::s_Event_AfterStartGameRequest, {this, &G121_InfoExtra::OnAfterStartGameRequest});
}

void G121_InfoExtra::OnAfterStartGameRequest(const StartGameExArgs& start) {
  std::vector<int64_t> spins;  // by the number of shells, from three on
  const Json fever = start.SpecialOddsJson["fever"];
  // The index is one less than the number of shells: [0, 0, 8, 10, 12] gives 8, 10 and 12.
  for (int shells = 2; shells < fever.count(); ++shells) spins.push_back(fever.at(shells).whole());
  for (const Ref<TextLocalizerUI>& rule : m_FreeSpinTextAry) rule->tell(spins);
}

}  // namespace QEB_GAME_EX
