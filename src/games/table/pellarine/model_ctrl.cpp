#include "games/table/pellarine/model_ctrl.h"

#include "games/table/common/rules/dice.h"

REGISTER_COMPONENT(Pellarine_ModelCtrl)

void Pellarine_ModelCtrl::onStart() {
  m_home = bowl->pos();
  m_homeScale = bowl->scale();
  for (const auto& figure : {dealer, littleDealer})
    figure->cue.add({this, [this](std::string moment) { object().send(moment); }});
  CloseDice();
}

void Pellarine_ModelCtrl::moveBowl(bool comes) {
  tween::killOn(bowl);
  tween::killOn(stage);
  tween::move(bowl, comes ? forward : m_home, kMoveTime);
  tween::scale(bowl, comes ? Vec3{1, 1, 1} : m_homeScale, kMoveTime);
  tween::fade(stage, comes ? 1 : 0, kMoveTime);
}

void Pellarine_ModelCtrl::wholeDice() {
  stopAll();
  for (const auto& half : m_HalfDice) half->object().setActive(false);
  for (const auto& die : m_MainDiceObj->dice) {
    tween::killOn(die->object());
    die->object().setActive(true);
  }
}

// --- the choice

void Pellarine_ModelCtrl::BringDiceIn(int16_t dice) {
  CloseDice();
  wholeDice();
  m_MainDiceObj->lineUp();
  UpdateDiceChoose(dice);
  moveBowl(true);
  dealer->act("BringDiceIn");
}

void Pellarine_ModelCtrl::HandIn() {
  SndMgr->Play("_handIn");
  m_MainDiceObj->object().setActive(true);
}

void Pellarine_ModelCtrl::UpdateDiceChoose(int16_t dice) {
  if (!table::isThrow(dice)) return;
  const table::Roll before(std::exchange(m_NowDice, dice)), now(dice);
  m_MainDiceObj->show(dice);
  for (size_t i = 0; i < now.faces.size(); ++i) {
    m_DicePanel_Dice[i]->picture = history->NewHisDice->HisDiceSprite.at(size_t(now.faces[i]));
    Object& die = m_MainDiceObj->dice[i]->object();
    if (now.faces[i] != before.faces[i] && !tween::runningOn(die)) tween::jump(die, die.pos(), 36, 1, 0.25f);
  }
}

void Pellarine_ModelCtrl::setDice(int die) {
  std::vector<int> faces = table::facesOf(m_NowDice);
  int& face = faces.at(size_t(die));
  face = face % 6 + 1;
  UpdateDiceChoose(int16_t(table::numberOf(faces)));
  SndMgr->Play("_rollDice");
}

void Pellarine_ModelCtrl::DiceChoosePanelIn() { setChoosing(true); }
void Pellarine_ModelCtrl::DiceChoosePanelOut() { setChoosing(false); }

void Pellarine_ModelCtrl::setChoosing(bool isOn) {
  m_DiceChoosePanel->touchable = false;
  tween::killOn(m_DiceChoosePanel);
  tween::fade(m_DiceChoosePanel, isOn ? 1 : 0, 0.5f).onDone({this, [=, this] { m_DiceChoosePanel->touchable = isOn; }});
}

// --- the throw

void Pellarine_ModelCtrl::Throw() {
  constexpr const char* kGestures[] = {"ThrowNormal", "ThrowCrack", "ThrowOut"};
  wholeDice();
  moveBowl(true);  // nobody has chosen if the line was silent
  m_hasRolled = false;
  dealer->act(kGestures[join->data.m_DrawingInfo.m_iResultType]);
}

void Pellarine_ModelCtrl::finishThrow() {
  if (std::exchange(m_hasRolled, true)) return;
  const Pellarine_DrawingInfo& drawing = join->data.m_DrawingInfo;
  m_MainDiceObj->object().setActive(true);
  m_MainDiceObj->rest(uint32_t(drawing.m_iPathID));
  std::vector<int> faces = table::facesOf(drawing.m_iDice);
  faces.resize(3);
  m_MainDiceObj->show(table::numberOf(faces));
  history->showNow();
}

void Pellarine_ModelCtrl::Prepare() {
  playOneOf("_SqueezeDice");
  for (const auto& die : m_MainDiceObj->dice) tween::move(die->object(), hand->pos(), 0.35f).ease(Ease::InQuad);
}

Routine Pellarine_ModelCtrl::roll() {
  using P = PellarineProtocol;
  const Pellarine_DrawingInfo drawing = join->data.m_DrawingInfo;
  const bool splits = drawing.m_iResultType == P::SplitDie, fliesOut = drawing.m_iResultType == P::AllWin;
  std::vector<int> faces = table::facesOf(drawing.m_iDice);
  faces.resize(3);
  if (splits) std::swap(faces[size_t(drawing.m_iSplitDice)], faces[2]);

  m_hasRolled = true;
  history->ShowResult();
  m_MainDiceObj->object().setActive(true);
  const Tween rolling =
      m_MainDiceObj->roll(uint32_t(splits ? drawing.m_iSplitPathID % P::kOppositeSplits : drawing.m_iPathID), motion);
  m_MainDiceObj->show(table::numberOf(faces));

  co_await seconds(0.05);
  for (int clicks = Random::global().range(1, 3); clicks > 0; --clicks) playOneOf("_SingleDice");
  const bool isShort = drawing.m_iPathID == 0 || drawing.m_iPathID == 3;
  playOneOf(splits ? "_SplitDice" : fliesOut ? "_OutDice" : isShort ? "_ThrowDiceNormal_Mid" : "_ThrowDiceNormal_Long");

  if (splits) {
    co_await rolling;
    split(drawing);
  } else if (fliesOut) {
    co_await seconds(motion.secs * 0.3f);
    Object &die = m_MainDiceObj->dice[0]->object(), &runaway = m_HalfDice[0]->object();
    die.setActive(false);
    runaway.setActive(true);
    runaway.setScale({1, 1, 1});
    runaway.setPos(die.pos());
    runaway.setAngles({});
    tween::turn(runaway, {0, 200, -1080}, 1.3f);
    Sequence()
        .then(tween::jump(runaway, lerp(die.pos(), outside, 0.75f), 220, 1, 0.8f).ease(Ease::Linear))
        .then(tween::jump(runaway, outside, 30, 2, 0.5f))
        .ease(Ease::Linear);
  }
}

// Through the middle it falls into two slabs with opposite faces; over an edge into a larger part and a smaller one.
void Pellarine_ModelCtrl::split(const Pellarine_DrawingInfo& drawing) {
  const std::vector<int> faces = table::facesOf(drawing.m_iDice);
  const bool isEven = drawing.m_iSplitPathID < PellarineProtocol::kOppositeSplits;
  Object& whole = m_MainDiceObj->dice[size_t(drawing.m_iSplitDice)]->object();
  const Vec3 at{whole.pos().x, 0, whole.pos().z}, along = cross(at, {0, 1, 0}) * (1 / length(at));
  whole.setActive(false);
  splinters->object().setWorldPos(whole.worldPos());
  splinters->play();
  for (size_t i = 0; i < m_HalfDice.size(); ++i) {
    Die& half = *m_HalfDice[i];
    const float share = isEven ? 0.5f : i ? 0.35f : 0.65f, side = i ? 1 : -1;
    half.renumber(1, faces[2 + i]);
    half.object().setActive(true);
    half.object().setScale({1, share, 1});
    half.object().setPos(whole.pos());
    half.object().setAngles({});
    tween::turn(half.object(), {0, side * 20, 0}, 0.45f);
    tween::jump(half.object(), at * 1.1f + along * (side * half.edge * 0.72f) + Vec3{0, half.edge * share / 2, 0}, 70,
                1, 0.45f)
        .ease(Ease::Linear);
  }
}

// The last of a list is kept out of the draw, unless it is the only one.
void Pellarine_ModelCtrl::playOneOf(std::string_view list) {
  const auto clip = std::ranges::find(SndMgr->m_vecClip, list, &GameSoundMgr::Files::name);
  SndMgr->Play({list, Random::global().range(0, int(clip->sound.size()) - 1)});
}

// --- afterwards

void Pellarine_ModelCtrl::Shrink() {
  moveBowl(false);
  dealer->act("Shrink");
}

void Pellarine_ModelCtrl::ClearTable() {
  moveBowl(false);
  ShowLowerDealer();
  littleDealer->act("LittleDealer_take dice");
}
