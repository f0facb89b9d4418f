#include "lobby/minigames/parts.h"

#include <algorithm>
#include <cmath>

#include "app/sound/sound_manager.h"
#include "app/text/localization_system.h"

REGISTER_COMPONENT(MultiLang)
REGISTER_COMPONENT(MultiLang_SetText)
REGISTER_COMPONENT(UIFadeOut)
REGISTER_COMPONENT(MG_EventTriggerDrag)
REGISTER_COMPONENT(MiniGameDragEvent)
REGISTER_COMPONENT(MiniGame::Sounds)
REGISTER_COMPONENT(MiniGame::Fireworks)
REGISTER_COMPONENT(MiniGame::FakeSpin)

std::string MultiLang::GetMultLangTxt(const std::string& Key) {
  if (m_LangTxt.empty())
    log::write(log::Failure, "Jsondata is null");
  else if (m_jsonData.kind() == Json::None)
    m_jsonData = Json::parse(m_LangTxt);
  if (m_jsonData.has(Key)) return LocalizationSystem::GetLocalizedValue(m_jsonData[Key].text());
  log::write(log::Failure, "GetMultLangTxt() --> json not found!");
  return "";
}

void MultiLang_SetText::onStart() {
  object().get<Label>()->text = object().above<MultiLang>()->GetMultLangTxt(m_TextKey);
}

void UIFadeOut::FadeOutUI() {
  const Ref<Panel> panel = object().get<Panel>();
  tween::killOn(panel);
  tween::fade(panel, 0.5f, 1);
}

void UIFadeOut::StopFadeOutUI() {
  const Ref<Panel> panel = object().get<Panel>();
  tween::killOn(panel);
  if (panel->touchable) panel->alpha = 1;  // else the window was closed under the finger
}

void MG_EventTriggerDrag::onDragBegin(const Pointer& finger) {
  Touch::onDragBegin(finger);
  m_grip = toOwn(finger.pos - finger.delta);
}

void MG_EventTriggerDrag::onDrag(const Pointer& finger) {
  Touch::onDrag(finger);
  if (input::pointers().size() == 1) moveTo(object().pos() + vec3(toOwn(finger.pos) - m_grip) * object().scale().x);
}

void MG_EventTriggerDrag::moveTo(Vec3 place) {
  constexpr Vec2 kReach{640, 360};
  if (std::abs(place.x) < kReach.x && std::abs(place.y) < kReach.y) object().setPos(place);
}

void MiniGameDragEvent::moveTo(Vec3 place) {
  const Vec2 room = (object().parent()->size() - object().size() * object().scale().x) * 0.5f;
  const auto within = [](float at, float reach) { return reach > 0 ? std::clamp(at, -reach, reach) : 0; };
  object().setPos({within(place.x, room.x), within(place.y, room.y)});
}

namespace MiniGame {

Ref<Sound> Sounds::clip(const std::string& name) {
  volume = 0.5f;
  mute = plexaslib::SoundManager::Instance().GetSoundIsMute();
  const auto found = std::ranges::find(m_clips, name, &Clip::name);
  if (found != m_clips.end()) return isStop ? nullptr : found->sound;
  log::write(log::Failure, " playByName : audio == null");
  return nullptr;
}

void Sounds::playByName(const std::string& name) {
  if (const Ref<Sound> found = clip(name)) playOnce(found);
}

void Sounds::hold(const std::string& name) {
  loop = true;
  if ((sound = clip(name))) play();
}

Routine Fireworks::_FireWork() {
  static constexpr std::pair<size_t, double> kSteps[] = {{4, 0.2}, {0, 0.5}, {2, 0.3}, {3, 0.2}, {1, 0.1}};
  for (;;) {
    for (const auto& [child, wait] : kSteps) {
      object().children().at(child)->get<Particles>()->play();
      m_Sounds->playByName(m_clip);
      co_await seconds(wait);
    }
  }
}

void FakeSpin::onUpdate() {
  const auto places = object().children();
  const float way = m_pitch * float(places.size());
  for (const Ref<Object>& place : places) {
    float y = place->pos().y - m_turnsPerSecond * m_pitch * Clock::dt();
    if (y < -way / 2) {
      y += way * std::ceil((-way / 2 - y) / way);
      place->get<Image>()->picture = m_pictures.at(size_t(Random::global().range(0, int32_t(m_pictures.size()))));
    }
    place->setPos({0, y});
  }
}

}  // namespace MiniGame
