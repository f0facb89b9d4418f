#include "games/table/pellarine/history_control.h"

#include "engine/service/device.h"
#include "games/table/common/rules/dice.h"

REGISTER_COMPONENT(Pellarine_HistoryInfo)
REGISTER_COMPONENT(Pellarine_HistoryControl)

namespace {

constexpr Vec3 kWhole{1, 1, 1}, kFolded{1, 0, 1};
constexpr int16_t kPlainThrow = 123;

bool isTriple(int16_t result) { return table::isThrow(result) && table::Roll(result).kind() == table::Roll::Triple; }
Tween grow(Ref<Object> part, Vec3 to, float secs) { return tween::scale(part, to, secs).ease(Ease::Linear); }
Tween slide(Ref<Object> part, Vec3 to, float secs) { return tween::move(part, to, secs).ease(Ease::Linear); }

}  // namespace

void Pellarine_HistoryInfo::ChangeInfo(int16_t result) {
  constexpr float kApart = 65;
  const bool isSplit = table::isThrow(result, 4);
  const std::vector<int> faces = table::facesOf(isSplit || table::isThrow(result) ? table::sortedThrow(result) : 0);
  for (size_t i = 0; i < m_HistoryNum.size(); ++i) {
    m_HistoryNum[i]->object().setActive(i < faces.size());
    if (i >= faces.size()) continue;
    m_HistoryNum[i]->picture = HisDiceSprite[size_t(faces[i])];
    m_HistoryNum[i]->object().setPos({kApart * (float(i) - float(faces.size() - 1) / 2), 0, 0});
  }
  m_HistoryAllWin->setActive(result == 0);
  m_TripleSign->object().setActive(isSplit || isTriple(result));
  m_TripleSign->color = isSplit ? Color{1.02f, 0, 0, 1} : Color{0.192f, 1.02f, 0, 1};
}

// --- the panel

void Pellarine_HistoryControl::onCreate() {
  m_OriLocalPosition = NewHisDice->object().pos();
  m_OriLocalScale = NewHisDice->object().scale();
  NewHisDice->ChangeInfo(-1);
  setGround(kPlainThrow);
  rest();
}

void Pellarine_HistoryControl::HistoryBtnPress() {
  const bool opens = !_historyRoot->activeSelf();
  SndMgr->Play(opens ? "_TopBarClickOpen" : "_TopBarClickClose");
  _historyRoot->setActive(opens);
  if (opens) RefreshHisInfoData(), infoPages->close();
}

void Pellarine_HistoryControl::RefreshHisInfoData() {
  const std::vector<int16_t> results = join->data.m_vecHistory;
  pages->show(results.size(),
              [results](Object& row, size_t entry) { row.first<Pellarine_HistoryInfo>()->ChangeInfo(results[entry]); });
  const std::vector<int32_t> shares = join->data.CalHisInfo();
  for (size_t face = 0; face < shares.size(); ++face) {
    m_vecNumberAppearTime[face]->fill = float(shares[face]) / float(std::max(std::ranges::max(shares), 1));
    m_vecNumberAppearTime[face]->object().first<Label>()->text = text::number(shares[face]) + "%";
  }
  m_NumberFromTotal->text = table::gameRecordText(results.size());
}

// --- the badge

void Pellarine_HistoryControl::HistoryUpdate() {
  if (join->data.m_vecHistory.empty() || m_show.running()) return;
  NewHisDice->ChangeInfo(join->data.m_vecHistory[0]);
  setGround(join->data.m_vecHistory[0]);
}

void Pellarine_HistoryControl::setGround(int16_t result) {
  const size_t kind = result == 0 ? 3 : table::isThrow(result, 4) ? 2 : isTriple(result);
  NewHisDiceBg->picture = grounds[kind];
  NewHisDiceBg->color = kind ? Color{} : Color{0.1f, 0.1f, 0.1f, 1};
}

void Pellarine_HistoryControl::rest() {
  m_Dealer1->object().setPos({900, 0, 0});
  m_Dealer2->object().setPos({0, -1030, 0});
  m_Dealer1->color.a = m_Dealer2->color.a = 0;
  for (const auto& part : {m_Talk1, m_Talk2, m_RainbowBg}) part->setScale({0, 0, 1});
}

void Pellarine_HistoryControl::shake(int mode) {
  host::vibrate();
  m_ShakeTogether->SetMode(mode);
  m_ShakeTogether->setEnabled(true);
}

void Pellarine_HistoryControl::ShowResult() {
  m_show.stop();
  m_show = start(showNewResult(join->data.m_DrawingInfo.m_iResultType, join->data.drawn()));
}

void Pellarine_HistoryControl::showNow() {
  NewHisDice->ChangeInfo(join->data.drawn());
  setGround(join->data.drawn());
  m_betBtnMgr->ShowResult();
}

Routine Pellarine_HistoryControl::showNewResult(int32_t type, int16_t result) {
  const bool isAllWin = type == PellarineProtocol::AllWin, isSplit = type == PellarineProtocol::SplitDie;
  const uint32_t roundNo = join->round.m_uiRoundNo;
  Object& badge = NewHisDice->object();
  const auto panel = badge.get<Panel>();
  rest();
  setGround(kPlainThrow);
  co_await tween::fade(panel, 0, 0.2f).ease(Ease::Linear);
  badge.setPos({m_OriLocalPosition.x, isAllWin ? 520.f : -415.f, 0});
  badge.setScale(kWhole * (isAllWin ? 1.4f : 3.f));
  NewHisDice->m_HistoryAllWin->setScale(kWhole);
  NewHisDice->ChangeInfo(result);
  for (const auto& face : NewHisDice->m_HistoryNum) face->object().setScale(isAllWin ? kWhole : Vec3{});
  co_await seconds(2.8);

  panel->alpha = 1;
  co_await (isAllWin ? dropAllWin() : popFaces(result, isSplit));
  if (roundNo == join->round.m_uiRoundNo) m_betBtnMgr->ShowResult();
  if (isAllWin) SndMgr->Play("_allWinPanel");
  co_await seconds(3);

  co_await grow(isSplit ? m_Talk1 : m_Talk2, kFolded, 0.1f);
  tween::fade(isSplit ? m_Dealer1 : m_Dealer2, 0, 0.5f).ease(Ease::Linear);
  m_RainbowBg->setScale({});
  for (const auto& face : NewHisDice->m_HistoryNum) face->object().setScale(kWhole);
  grow(badge, m_OriLocalScale, 0.5f);
  grow(NewHisDice->m_HistoryAllWin, kWhole * 0.35f, 0.5f);
  co_await slide(badge, m_OriLocalPosition, 0.5f);
  setGround(result);
}

Routine Pellarine_HistoryControl::popFaces(int16_t dice, bool isSplit) {
  const bool isRare = isSplit || isTriple(dice);
  if (isSplit) shake(1);
  for (size_t i = 0; i < 3; ++i) {
    SndMgr->Play(isRare ? "_bigDiceShake_1" : "_bigDice");
    co_await grow(NewHisDice->m_HistoryNum[i]->object(), kWhole, isRare ? 0.15f : 0.3f);
  }
  if (isTriple(dice)) host::vibrate();
  if (!isSplit) co_return;
  co_await grow(NewHisDice->m_HistoryNum[3]->object(), kWhole, 0.15f);
  SndMgr->Play("_bigDiceShake_2");
  SndMgr->Play("_bigDlearIn");
  m_Dealer1->color.a = 1;
  co_await slide(m_Dealer1->object(), {}, 0.3f);
  m_Talk1->setScale(kFolded);
  co_await grow(m_Talk1, kWhole, 0.15f);
}

Routine Pellarine_HistoryControl::dropAllWin() {
  const Tween drop = tween::move(NewHisDice->object(), {m_OriLocalPosition.x, -130, 0}, 0.5f).ease(Ease::OutBounce);
  co_await seconds(0.15);
  m_RainbowBg->setScale({0, 1, 1});
  grow(m_RainbowBg, kWhole, 0.1f);
  shake(0);
  SndMgr->StopMusic();
  SndMgr->Play("_allWin");
  co_await drop;
  SndMgr->Play("_bigDlearIn");
  m_Dealer2->color.a = 1;
  co_await slide(m_Dealer2->object(), {0, -330, 0}, 0.3f);
  for (const Vec3 shape : std::array{Vec3{0.95f, 1.05f, 1}, Vec3{1.05f, 0.95f, 1}, kWhole})
    co_await grow(m_Dealer2->object(), shape, 0.1f);
  m_Talk2->setScale(kFolded);
  co_await grow(m_Talk2, kWhole, 0.15f);
}
