/*
 * Keeps the row of collected animals in step with the server's field for the present bet. show()
 * rebuilds it at a stroke through place() and dress(), while CollectAnimal and MoveCollectedField
 * play flights first and then settle into the same state. m_iAnimalWait counts the occupied slots
 * and so names the next free one; slots from kFieldSlots on are the small ones of animals that
 * wait.
 */
#include "games/slots/gondrel2/animal_collect_mgr.h"

REGISTER_COMPONENT(Gondrel2_AnimalCollectMgr)

constexpr size_t kFieldSlots = Gondrel2_Protocol::kFieldSlots;
constexpr Vec3 kAnimalFlyBig{0.45f, 0.45f, 1}, kAnimalFlySmall{0.3f, 0.3f, 1};

static Ref<Image> shineOf(const Image& animal) { return animal.object().find("Shine")->get<Image>(); }

// The pictures begin with the crane, so the symbol must be Crane or above; a lower one makes at()
// throw.
Ref<Picture> Gondrel2_AnimalCollectMgr::iconOf(uint8_t symbol) const {
  return m_arrCollectFieldSpr.at(size_t(symbol - Gondrel2_Protocol::Crane));
}

// --- the field as it stands

void Gondrel2_AnimalCollectMgr::reset() {
  stopAll();
  m_arrFlipAnim->play("CollectedFieldIdle");
  CollectedFieldFxClear();
  SetAnimalFeatureBetKeep(true);
}

void Gondrel2_AnimalCollectMgr::SetAnimalFeatureBetKeep(bool bisFlip) {
  const int32_t bet = GameData->Round->play.m_iBet;
  // The exchange stands first so that the bet is noted on a forced call too; followBet compares
  // with it later.
  if (std::exchange(m_iLastBet, bet) == bet && !bisFlip) return;
  show(gondrel2::animalsOf(gondrel2::fieldOf(GameData->m_vec_stCollectedField_Keep, bet)));
}

void Gondrel2_AnimalCollectMgr::show(const std::vector<uint8_t>& symbols) {
  for (const Ref<Image>& animal : m_vecAnimal) animal->object().setActive(false);
  m_iAnimalWait = 0;
  for (const uint8_t symbol : symbols) place(size_t(m_iAnimalWait++), symbol);
  // With five places this is on at exactly four animals, and off again at five or more.
  AnimalListen(m_iAnimalWait == kFieldSlots - 1);
}

Image& Gondrel2_AnimalCollectMgr::dress(size_t slot, Ref<Picture> picture) {
  Image& animal = *m_vecAnimal.at(slot);
  animal.picture = picture;
  animal.color = {};
  animal.nativeSize();
  // An earlier flight may still be moving this image, and would pull it away from where the caller
  // puts it next.
  tween::killOn(animal.object());
  animal.object().setActive(true);
  return animal;
}

void Gondrel2_AnimalCollectMgr::place(size_t slot, uint8_t symbol) {
  const bool waits = slot >= kFieldSlots;
  Object& animal = dress(slot, waits ? GameData->Round->WheelMgr->picture(symbol) : iconOf(symbol)).object();
  animal.setPos(m_vecAnimalFlyPos.at(slot)->pos());
  animal.setScale(waits ? kAnimalFlySmall : Vec3{1, 1, 1});
}

void Gondrel2_AnimalCollectMgr::AnimalListen(bool isOn) {
  for (const Ref<Object>& alert : m_goListen) alert->setActive(isOn);
}

void Gondrel2_AnimalCollectMgr::followBet() {
  // While the flip runs, even a return to the old bet starts it anew, since the flip may already
  // have emptied the field.
  if (GameData->Round->play.m_iBet == m_iLastBet && !m_flip.running()) return;
  stopAll();
  m_flip = start(flip());
}

Routine Gondrel2_AnimalCollectMgr::flip() {
  co_await seconds(0.25);  // without another press
  AnimalListen(false);
  m_arrFlipAnim->play("CollectedFieldIdle");
  co_await seconds(0.1);
  m_arrFlipAnim->play("CollectedFieldFlip");
  co_await seconds(0.2);
  // Empties the field until the animation's event calls StartSetCollectedField, which fills it for
  // the new bet.
  show({});
}

// --- collecting

Routine Gondrel2_AnimalCollectMgr::CollectAnimal(std::vector<uint8_t> symbols) {
  // The server's field counts, should it hold others than are on show.
  std::vector<uint8_t> before = gondrel2::animalsOf(GameData->field());
  // The field already holds the newcomers at its end: with five animals and one new, four are
  // shown and the flight goes to slot 4. The min keeps the size from wrapping below zero.
  before.resize(before.size() - std::min(before.size(), symbols.size()));
  show(before);

  const bool isWild = symbols.size() > 1;
  for (size_t i = 0; i < symbols.size(); ++i) {
    // A wild brings several, each from its own row; a single animal starts from row 1, the middle.
    co_await fly(symbols[i], isWild ? i : 1);
    co_await seconds(0.5);
  }
  co_await seconds(isWild ? 1 : 0.5);
  AnimalListen(m_iAnimalWait == kFieldSlots - 1);
}

Routine Gondrel2_AnimalCollectMgr::fly(uint8_t symbol, size_t row) {
  constexpr float kFlight = 0.75f;
  GameData->sound(Gondrel2_GameData::Fly);
  co_await seconds(0.5);
  const size_t slot = size_t(m_iAnimalWait++);
  const Ref<Object> animal = dress(slot, GameData->Round->WheelMgr->picture(symbol)).object();
  animal->setWorldPos(m_trnsAnimalOriPos.at(row)->worldPos());
  animal->setScale({1, 1, 1});
  tween::move(animal, m_vecAnimalFlyPos.at(slot)->pos(), kFlight);
  tween::scale(animal, slot < kFieldSlots ? kAnimalFlyBig : kAnimalFlySmall, kFlight);
  co_await seconds(kFlight);
  land(slot);
  // Not awaited: the picture changes while CollectAnimal goes on. A small slot keeps the symbol.
  if (slot < kFieldSlots) start(shine(slot, symbol));
}

void Gondrel2_AnimalCollectMgr::land(size_t slot) {
  GameData->sound(Gondrel2_GameData::Collected);
  m_vecAppearParticle.at(slot)->play();
}

// Behind it the symbol becomes the field's picture.
Routine Gondrel2_AnimalCollectMgr::shine(size_t slot, uint8_t symbol) {
  const Ref<Image> light = shineOf(*m_vecAnimal[slot]);
  light->object().setScale({2.3f, 2.3f, 1});
  tween::fade(light, 0.5f, 0.5f);
  co_await seconds(0.5);
  tween::fade(light, 0, 2);
  light->object().setScale({1, 1, 1});
  place(slot, symbol);
}

// --- the free games

void Gondrel2_AnimalCollectMgr::CollectedFieldFxOpen(bool bisOpen, int iPos) {
  const uint8_t symbol = GameData->field().at(size_t(iPos));
  Image& light = *m_arrCollectFieldShine.at(size_t(iPos));
  m_arrCollectFieldFx.at(size_t(iPos))->setActive(bisOpen);
  light.object().setActive(bisOpen && gondrel2::isAnimal(symbol));
  if (gondrel2::isAnimal(symbol)) light.picture = iconOf(symbol);
}

void Gondrel2_AnimalCollectMgr::CollectedFieldFxClear() {
  for (size_t slot = 0; slot < kFieldSlots; ++slot) CollectedFieldFxOpen(false, int(slot));
}

void Gondrel2_AnimalCollectMgr::ClearBigAnimal() {
  for (size_t slot = 0; slot < kFieldSlots; ++slot) m_vecAnimal[slot]->object().setActive(false);
  // Seven animals leave two waiting, three leave none.
  m_iAnimalWait = std::max(m_iAnimalWait - int(kFieldSlots), 0);
}

Routine Gondrel2_AnimalCollectMgr::MoveCollectedField() {
  const gondrel2::Field field = GameData->field();
  const std::vector<uint8_t> waiting = gondrel2::animalsOf({field.begin() + kFieldSlots, field.end()});
  if (waiting.empty()) co_return;
  const Ref<Object> first = m_vecAnimal[kFieldSlots]->object(), second = m_vecAnimal[kFieldSlots + 1]->object();
  Sequence moves;
  moves.then(tween::scale(first, kAnimalFlyBig, 1)).then(tween::move(first, m_vecAnimalFlyPos[0]->pos(), 1));
  if (waiting.size() > 1)
    moves.at(1.5f, tween::move(second, m_vecAnimalFlyPos[1]->pos(), 1))
        .at(1.5f, tween::scale(second, kAnimalFlyBig, 1));
  co_await moves;

  for (size_t slot = 0; slot < waiting.size(); ++slot) {
    land(slot);
    // The images trade slots because the flown ones now lie on the first places; the old ones are
    // free for the waiting slots.
    std::swap(m_vecAnimal[slot], m_vecAnimal[kFieldSlots + slot]);
    const Ref<Image> light = shineOf(*m_vecAnimal[slot]);
    Sequence().then(tween::fade(light, 1, 1)).then(tween::fade(light, 0, 1));
  }
  co_await seconds(1);
  // Brings pictures, sizes and the count to what a plain rebuild gives.
  show(waiting);
  co_await seconds(1);
}
