/*
 * Keeps the three panels beside the map: the odds of the animals, the row of stages and the films
 * that are left. Each has one method that sets it up at once, and photos and films also have a
 * routine that plays a change. The setup also clears what such a routine leaves behind, such as
 * colours, frames, scales and tweens.
 */
#include "games/slots/kolvastine/bonus_panels.h"

#include "framework/game/sound/game_sound_mgr.h"

REGISTER_COMPONENT(Kolvast_BonusPhotoOddsHnd)
REGISTER_COMPONENT(Kolvast_BonusStageAllHnd)
REGISTER_COMPONENT(Kolvast_BonusTimesAllHnd)

// --- photos

constexpr Color kRestingOdds{1, 1, 1}, kFoundOdds{1, 0.6f, 0.1f};

void Kolvast_BonusPhotoOddsHnd::setPhotoOddsInit(const std::vector<int32_t>& odds) {
  stopAll();
  // The shorter list sets the end; a label without odds keeps its text.
  for (size_t i = 0; i < m_lPhotoOdds.size() && i < odds.size(); ++i) {
    m_lPhotoOdds[i]->text = "x  " + text::number(odds[i]);
    m_lPhotoOdds[i]->color = kRestingOdds;
    m_vecGoPhotoFrame.at(i)->setActive(false);
    m_vecPhotoShine.at(i)->setActive(false);
  }
}

Routine Kolvast_BonusPhotoOddsHnd::photoOddsFontAni(int32_t animal) {
  constexpr int kSwaps = 4;
  const size_t i = size_t(animal);
  co_await seconds(0.1);
  SndMgr->Play("PHOTO_SHINE");
  m_vecPhotoShine.at(i)->setActive(true);
  for (int swap = 0; swap < kSwaps; ++swap) {
    const bool isOn = swap % 2 == 0;
    m_lPhotoOdds.at(i)->color = isOn ? kFoundOdds : kRestingOdds;
    m_vecGoPhotoFrame.at(i)->setActive(isOn);
    // Four swaps give on, off, on, off with three waits between, so it ends at rest after 1.5
    // seconds.
    if (swap < kSwaps - 1) co_await seconds(0.5);
  }
  m_vecPhotoShine.at(i)->setActive(false);
}

// --- stages

std::string Kolvast_BonusStageAllHnd::oddsOf(int32_t stage) const {
  // As an unsigned number a negative stage is very large, so it gives x0 like one past the end.
  return "x" + text::number(size_t(stage) < m_vecOdds.size() ? m_vecOdds[size_t(stage)] : 0);
}

void Kolvast_BonusStageAllHnd::goStage(int32_t stage, const std::vector<int32_t>& odds) {
  constexpr Color kAhead{0.5f, 0.5f, 0.5f};
  m_vecOdds = odds;
  // The stages are shown in pages: with 5 places, stage 7 gives first = 5, and the titles read 6
  // to 10. There must be at least one place, or the remainder divides by zero.
  const auto count = int32_t(m_vecStageHnd.size()), first = stage - stage % count;
  for (int32_t i = 0; i < count; ++i) {
    const int32_t number = first + i;
    const bool isNow = number == stage;
    // Only stages still ahead are grey; the present one and those passed keep the default colour.
    const Color color = number > stage ? kAhead : Color{};
    Object& place = *m_vecStageHnd[size_t(i)];
    place.find("Title")->get<Label>()->text = text::number(number + 1);
    Label& times = *place.find("Odds")->get<Label>();
    times.text = oddsOf(number);
    times.color = color;
    place.find("Car")->get<Image>()->color = color;
    place.find("Car")->get<MoveTween>()->setEnabled(isNow);
    place.find("Frame")->setActive(isNow);
    place.find("Light")->setActive(isNow);
  }
}

// --- tries

void Kolvast_BonusTimesAllHnd::setInitShow(int32_t times) {
  stopAll();
  for (int32_t i = 0; i < int32_t(m_vecTimesHnd.size()); ++i) {
    const Ref<Object> film = m_vecTimesHnd[size_t(i)];
    const Ref<Image> image = film->get<Image>();
    // Spending a film tweens its scale and its image's alpha, so both are stopped before they are
    // set back.
    for (const Ref<Thing>& moved : {Ref<Thing>(film), Ref<Thing>(image)}) tween::killOn(moved);
    film->setActive(i < times);
    film->setScale({1, 1, 1});
    image->color = {};
  }
}

Routine Kolvast_BonusTimesAllHnd::setTimesDecrease(int32_t times) {
  if (times >= int32_t(m_vecTimesHnd.size())) co_return;  // there are more tries than films
  // The tries left are also the index of the film just spent, as the others fill the places below
  // it.
  const Ref<Object> film = m_vecTimesHnd[size_t(times)];
  film->setActive(true);
  for (const float scale : {1.1f, 1.0f, 1.1f, 1.0f}) co_await tween::scale(film, {scale, scale, 1}, 0.1f);
  // The fade runs beside the growth; both take 0.2 seconds, so waiting for the scale is enough.
  tween::fade(Ref<Widget>(film->get<Image>()), 0, 0.2f);
  co_await tween::scale(film, {1.3f, 1.3f, 1}, 0.2f);
  co_await seconds(0.3);
  // Hides the spent film and gives it back its size and colour for the next setup.
  setInitShow(times);
}
