/*
 * Drives the leaderboard window as a chain of choices: ActiveTag starts showBoards, which goes on
 * to showBoard and showRound, each taking the first entry until the player picks another. The
 * chain runs as one routine in m_loading, and follow stops the old one before it starts the next.
 * Replies are kept by catalog, board and round, so a step asks the server only when its key is
 * missing. ClearMainList begins the wait on screen and endWaiting ends it. Init has to run before
 * the window opens, since it sets Client and the list's callbacks.
 */
#include "lobby/features/leaderboard/leaderboard_window.h"

#include "app/config/refusal.h"
#include "app/top/top_view_model.h"
#include "entry/usage.h"
#include "lobby/pages/operator_time.h"
#include "lobby/pages/page_parts.h"

REGISTER_COMPONENT(Leaderboard_MainController)

static constexpr int32_t kClickTopTag = 2006002, kClickLeftTag = 2006003;

void Leaderboard_MainController::Init(Ref<LeaderboardSystem> system, Callback<void()> notOpen) {
  Client = system;
  m_notOpen = std::move(notOpen);
  Client->OnErrorCB.add({this, &Leaderboard_MainController::ErrorMsg});
  m_Reward->Init(Client);
  // The list pulls rows by index from m_MainDataList, so a change to that vector needs a reload(),
  // or fill could get an index that no longer exists.
  m_BigDataScroller->count = {this, [this] { return int(m_MainDataList.size()); }};
  m_BigDataScroller->fill = {this, [this](Object& row, int index) {
    const Leaderboard_MainData& data = m_MainDataList[size_t(index)];
    row.get<Leaderboard_MainDataItem>()->SetData(data);
    row.get<Leaderboard_MainDataItem>()->mark(data, data.m_strVyrnId == Client->vyrnId());
  }};
}

void Leaderboard_MainController::OnOpenUI() {
  if (IsMainUIOpen()) return;
  playEffect(iconClick);
  object().setIndex(-1);
  m_UIRootObj->setActive(true);
  m_JumpWindow->setScale({1, 1, 1});  // its lists are filled at full size
  EnableActivityTag(m_iActiveBoardCount != 0);
  // Untaken rewards win over the activity tab, which needs both a non-zero board count and the
  // flag; otherwise Routine opens.
  ActiveTag(Client->TotalUnTakeReward != 0                  ? ClaimArea
            : m_iActiveBoardCount != 0 && m_bIsInActiveGame ? Activity
                                                            : Routine);
  m_JumpWindow->setScale({0, 0, 1});
  tween::scale(m_JumpWindow, {1, 1, 1}, 0.3f).ease(Ease::OutBack);
}

void Leaderboard_MainController::EnableActivityTag(bool is) {
  TagList[Activity]->object().setActive(is);
  // Without the activity tab the two before it move one place on: ClaimArea takes position 0 + 1
  // and History 1 + 1.
  for (const Tag tag : {ClaimArea, History}) TagList[tag]->object().setPos(localPosition.at(size_t(tag) + !is));
}

// The maps are kept, so a reopened window shows known rankings without asking again until
// ClearAllLocalData empties them.
void Leaderboard_MainController::OnCloseUI() {
  m_loading.stop();
  m_Info->clear();
  m_UIRootObj->setActive(false);
}

void Leaderboard_MainController::ClearAllLocalData() {
  dicRankInfoData.clear();
  dicHistoryList.clear();
  dicRankData.clear();
}

// --- tab, board, round

void Leaderboard_MainController::OnToggle(int32_t tag) {
  // Reported here and not in ActiveTag, so that the tab OnOpenUI picks by itself doesn't count as
  // a click.
  lobbyUsage(kClickTopTag, std::string(enumName(Tag(tag))), 0);
  ActiveTag(Tag(tag));
}

void Leaderboard_MainController::ActiveTag(Tag tag) {
  for (size_t i = 0; i < TagList.size(); ++i) TagList[i]->interactable = i != size_t(tag);
  m_loading.stop();
  m_Info->clear();
  m_BoardPage->setActive(tag != ClaimArea);
  m_Reward->showPage(tag == ClaimArea);
  if (tag == ClaimArea) return m_Reward->GetRewardList();
  // Matched by name, not by value: a Tag other than ClaimArea needs a CatalogType of the same
  // name, or there is nothing to dereference.
  m_catalog = *enumNamed<Catalog>(enumName(tag));
  follow(showBoards());
}

void Leaderboard_MainController::follow(eng::Routine choice) {
  m_loading.stop();
  m_loading = start(std::move(choice));
}

Routine Leaderboard_MainController::showBoards() {
  destroyChildren(*m_LeftTagContainer->content);
  m_RoundList->object().setActive(false);
  ClearMainList();
  if (!dicRankInfoData.contains(m_catalog)) {
    // The catalog is captured with the question, so that the reply is filed under what was asked
    // for even if m_catalog has changed by then.
    co_await Client->SendGetRankInfo(
        m_catalog,
        {this, [this, catalog = m_catalog](const LeaderboardSystem::Boards& all) { dicRankInfoData[catalog] = all; }});
  }
  const auto found = dicRankInfoData.find(m_catalog);
  // A missing entry means that no boards came back, an empty one that there are none. Both show
  // the no-data text, but only the empty one is remembered; the other is asked for again next
  // time.
  if (found == dicRankInfoData.end() || found->second.empty()) co_return endWaiting(true);
  for (const Leaderboard_InfoData& board : found->second) addLeftTag(board);
  m_LeftTagContainer->place = {0, 1};
  co_await showBoard(found->second.front(), m_LeftTagContainer->content->children().front());
}

void Leaderboard_MainController::addLeftTag(const Leaderboard_InfoData& board) {
  const bool isPast = m_catalog == LeaderboardSystem::History;
  const std::string games = board.sTitleId == "ALL GAME" ? "ALL" : board.sTitleId;
  const Ref<Object> tab = addRow(*m_LeftTagBtnObjPrefabe, *m_LeftTagContainer->content);
  const auto words = &LeaderboardSystem::wordsOf;
  tab->find("Upper")->get<Label>()->text = isPast ? operatorDate(board.dStartTime) : words(board.sTitleId);
  // A past board has its date on top, so its title joins the lower line: "ALL GAME" gives the
  // words of "ALL", a space, then those of the competition type.
  tab->find("Lower")->get<Label>()->text = (isPast ? words(games) + " " : "") + words(board.sCompetitionType);
  tab->get<Button>()->click.add({this, [this, board, tab, isPast] {
    if (!isPast) lobbyUsage(kClickLeftTag, board.sTitleId + " " + board.sCompetitionType, 0);
    follow(showBoard(board, tab));
  }});
}

// Board and tab are taken by value, so that the routine's frame holds them across its waits.
Routine Leaderboard_MainController::showBoard(Leaderboard_InfoData board, Ref<Object> tab) {
  for (const Ref<Object>& one : m_LeftTagContainer->content->children()) {
    one->get<Button>()->interactable = one != tab;
    for (const Ref<Label>& title : one->below<Label>()) title->color = one == tab ? m_SelectColor : m_UnselectColor;
  }
  m_board = board;
  m_Info->clear();
  m_RoundList->object().setActive(false);
  ClearMainList();
  LeaderboardSystem::Rounds rounds = board.sRoundIdList;
  // Past boards need a question for their rounds; the others bring them along in sRoundIdList. A
  // past board's info stays empty until showRound finds a board in the ranking.
  if (m_catalog != LeaderboardSystem::History) {
    m_Info->SetInfo(board);
  } else {
    if (!dicHistoryList.contains(board.sRankId)) {
      co_await Client->SendGetHistoryList(
          board.sRankId,
          {this, [this, id = board.sRankId](const LeaderboardSystem::Rounds& all) { dicHistoryList[id] = all; }});
    }
    rounds = dicHistoryList.contains(board.sRankId) ? dicHistoryList[board.sRankId] : LeaderboardSystem::Rounds{};
  }
  if (rounds.empty()) co_return endWaiting(true);
  m_RoundList->options.clear();
  for (const Leaderboard_RoundInfo& round : rounds) m_RoundList->options.push_back(round.sRoundName);
  m_RoundList->value = 0;
  // The lambda keeps its own copy of the rounds, in the order of the options, so index i means the
  // same round in both.
  m_RoundList->changed.set({this, [this, rounds](int i) { follow(showRound(rounds[size_t(i)].sRoundId)); }});
  m_RoundList->object().setActive(rounds.size() > 1);
  co_await showRound(rounds.front().sRoundId);
}

Routine Leaderboard_MainController::showRound(std::string roundId) {
  ClearMainList();
  if (!dicRankData.contains(roundId)) {
    co_await Client->SendGetRank(m_catalog, roundId, {this, [this, roundId](const Leaderboard_Ranking& ranking) {
      dicRankData[roundId] = ranking;
    }});
  }
  if (!dicRankData.contains(roundId)) co_return endWaiting(true);
  const Leaderboard_Ranking& ranking = dicRankData[roundId];
  // This has to precede the counts read from m_board below, as the ranking may bring a newer
  // board.
  if (ranking.board) m_Info->SetInfo(m_board = *ranking.board);
  endWaiting(ranking.rows.empty());
  if (ranking.rows.empty()) co_return;

  m_MainDataList = ranking.rows;
  m_BigDataScroller->reload();
  // An iTopCount of -1 is passed on as it is; otherwise the larger count decides, so 50 and an
  // iRewardCount of 100 give 100.
  m_MyDataItem->SetData(ranking.own, m_board.iTopCount == -1 ? -1 : std::max(m_board.iTopCount, m_board.iRewardCount));
  const Leaderboard_MainData* ahead = ranking.closest(m_board.iRewardCount);
  if (!ahead || m_catalog == LeaderboardSystem::Routine) co_return;
  m_PrePlayerDataItem->SetData(*ahead);
  m_PrePlayerDataItem->object().setActive(true);
}

void Leaderboard_MainController::ClearMainList() {
  // A routine that runs to its end has to reach endWaiting, or the circle stays on.
  m_WaitingCircleObj->setActive(true);
  m_NoDataTextObj->setActive(false);
  m_MainDataList.clear();
  m_BigDataScroller->reload();
  m_PrePlayerDataItem->object().setActive(false);
  m_MyDataItem->ClearData();
}

void Leaderboard_MainController::endWaiting(bool isEmpty) {
  m_WaitingCircleObj->setActive(false);
  m_NoDataTextObj->setActive(isEmpty);
}

// --- failures, told only while it is open

void Leaderboard_MainController::ErrorMsg(std::string message, int32_t code) {
  if (!IsMainUIOpen()) return;
  TopViewModel::Tell(message, {this, [this, code] {
    OnCloseUI();
    if (code == LeaderboardSystem::kNotOpen) m_notOpen();
  }});
}

void Leaderboard_MainController::onNetworkError(Vyrn::ResultStatus status, std::string cmdName) {
  if (IsMainUIOpen() && !cmdName.ends_with("_REWARD")) TopViewModel::Tell(refusalText(status));  // their list tells
}
