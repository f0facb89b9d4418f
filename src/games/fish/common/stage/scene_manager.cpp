/*
 * Two images lie behind the fish. FadeScene brings the next map in on the second one, and at the
 * end LoadScene gives that map to the first and hides the second, ready for another fade.
 */
#include "games/fish/common/stage/scene_manager.h"

#include "games/fish/common/stage/coordinates.h"

REGISTER_COMPONENT(fish::BD2Plus_SceneManager)

namespace fish {

void BD2Plus_SceneManager::onUpdate() { object().setScale({AutoScreenSize::ScreenScale(), 1, 1}); }

void BD2Plus_SceneManager::LoadScene(int32_t sceneID) {
  // Besides finishing a fade, a direct call cuts short one that is running.
  m_fade.kill();
  m_Shown->picture = map(sceneID);
  m_Coming->object().setActive(false);
}

void BD2Plus_SceneManager::FadeScene(int32_t sceneID) {
  if (m_fade.running()) return;
  m_Coming->picture = map(sceneID);
  m_Coming->color.a = 0;
  m_Coming->object().setActive(true);
  m_fade = tween::fade(m_Coming, 1, m_duration).onDone({this, [this, sceneID] { LoadScene(sceneID); }});
}

}  // namespace fish
