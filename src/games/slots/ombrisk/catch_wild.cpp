#include "games/slots/ombrisk/catch_wild.h"

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/ombrisk/deliver_wild.h"
#include "games/slots/ombrisk/wheel_mgr.h"

REGISTER_COMPONENT(Ombrisk_FreeGameDeliverWild)

using ombrisk::kAbove, ombrisk::kBelow, ombrisk::kRows;

constexpr float kRowHeight = 104;
constexpr float kDropTime = 0.6f, kPullTime = 0.2f;

void Ombrisk_FreeGameDeliverWild::init() {
  stopAll();
  for (const Ref<Skeleton>& panda : m_vecGoPandaFall) {
    tween::killOn(panda->object());
    panda->object().setActive(false);
  }
  for (const auto* parts : {&m_vecGoFire, &m_GoWildAni, &m_vecGoCorrectSymbol})
    for (const Ref<Object>& part : *parts) part->setActive(false);
}

Routine Ombrisk_FreeGameDeliverWild::play(slot::Face face, std::vector<int> wilds) {
  constexpr double kLeaveTime = 2.6;
  for (const int entry : wilds) {
    start(catchWild(entry));
    co_await seconds(kDropTime);
  }
  co_await seconds(kLeaveTime);
  init();
  Reels->SetEndFace(face);
}

Routine Ombrisk_FreeGameDeliverWild::catchWild(int entry) {
  constexpr float kHold = -45;  // where the paws are, below the cell's middle
  const size_t reel = size_t(entry / kRows - 1);
  const int row = entry % kRows;
  const Ref<Skeleton> panda = m_vecGoPandaFall.at(reel);
  const Ref<Object> body = panda->object(), wild = m_GoWildAni.at(size_t(entry)), fire = m_vecGoFire.at(reel);
  const Vec3 place = wild->pos();
  body->setPos({place.x, kAbove});
  body->setActive(true);
  panda->play(0, "Fall", true);
  SndMgr->Play("PANDA_DOWN");
  co_await tween::move(body, {place.x, place.y + kHold}, kDropTime).ease(Ease::Linear);
  co_await seconds(panda->play(0, "Catch", false).length);

  pull(entry);
  start(carry(panda, place, row == kRows - 1));
  co_await seconds(kPullTime);
  co_await seconds(0.4 - 0.1 * row);
  fire->setPos(place);
  fire->setActive(true);
  wild->setActive(true);
  SndMgr->Play("WILD_ROLLING");
}

Routine Ombrisk_FreeGameDeliverWild::carry(Ref<Skeleton> panda, Vec3 place, bool isLowest) {
  const Ref<Object> body = panda->object();
  if (isLowest) {
    co_await tween::move(body, {place.x, kBelow}, 0.5f).ease(Ease::Linear);
  } else {
    co_await tween::move(body, {place.x, place.y - kRowHeight}, kPullTime).ease(Ease::Linear);
    co_await tween::move(body, {place.x, kBelow}, 0.7f).ease(Ease::Linear);
  }
  body->setActive(false);
}

// A column of images takes the place of the symbols from the cell down, until all is over.
void Ombrisk_FreeGameDeliverWild::pull(int entry) {
  const int reel = entry / kRows, end = (reel + 1) * kRows;
  const Ref<Object> column = m_vecGoCorrectSymbol.at(size_t(reel - 1));
  const std::vector<Ref<Image>> images = column->below<Image>();
  for (int below = entry; below < end; ++below) {
    const Ref<Image>& image = images.at(size_t(below - entry));
    image->picture = Reels->picture(Reels->face()[size_t(below)]);
    image->nativeSize();
    Reels->SetSymbolVisible(below, false);
  }
  const float top = -kRowHeight * float(entry % kRows);
  column->setPos({column->pos().x, top});
  column->setActive(true);
  tween::move(column, {column->pos().x, top - kRowHeight}, kPullTime).ease(Ease::Linear);
}
