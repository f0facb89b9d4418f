/*
 * Plays an emoji over a seat and holds back the player's next one for a while. SendEmoji() raises
 * `sent`, then starts the cool-down, which raises `paused` at its start and its end. Both
 * components stop their previous run before they start another, so two runs do not overlap.
 */
#include "games/table/common/seats/emojis.h"

#include "app/text/localization_system.h"
#include "games/table/common/seats/portrait.h"

REGISTER_COMPONENT(table::Portrait)
REGISTER_COMPONENT(table::Emoji)
REGISTER_COMPONENT(table::EmojiMenu)

namespace table {

void Emoji::show(int32_t emoji, Ref<Picture> turnsInto) {
  if (size_t(emoji) >= pictures.size()) return;
  m_run.stop();
  // The last swell of play() is not awaited and can outlive the routine; left alive, it would go
  // on shrinking the new emoji.
  tween::killOn(object());
  m_run = start(play(pictures[size_t(emoji)], turnsInto));
}

Routine Emoji::play(Ref<Picture> first, Ref<Picture> then) {
  const auto swell = [this](float to) { return tween::scale(object(), {to, to, 1}, 0.3f).ease(Ease::Linear); };
  const Ref<Image> image = object().get<Image>();
  object().setScale({0, 0, 1});
  image->picture = first;
  co_await swell(1.2f);
  co_await swell(1);
  co_await seconds(0.5);
  if (then) image->picture = then;
  co_await seconds(0.5);
  co_await swell(1.2f);
  swell(0);
}

void EmojiMenu::SendEmoji(int emoji) {
  m_coolDown.stop();
  sent(emoji);
  m_coolDown = start(StartChatCD());
}

void EmojiMenu::pause(bool isOn) {
  m_isPausing = isOn;
  m_disableMsgTipPanel->setActive(isOn);
  paused(isOn);
}

Routine EmojiMenu::StartChatCD() {
  pause(true);
  // The seconds are cut, not rounded: from 3 the label reads 3, 2, 1, and 0 during the last
  // second.
  for (float left = m_ChatCD; left > 0; left -= Clock::fixedDt) {
    m_disableMsg->text = text::format(LocalizationSystem::GetLocalizedValue("id_emoji_muted"), {int(left)});
    co_await fixedStep();
  }
  pause(false);
}

}  // namespace table
