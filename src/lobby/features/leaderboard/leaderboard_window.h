#pragma once

#include "lobby/features/leaderboard/leaderboard_rows.h"

// The leaderboard's window, from the template leaderboardasset/Leaderboard. A top tab leads to its boards, a board to
// its rounds, a round to its ranking; each is asked for once and kept, and a new choice ends the wait for the last one.
class Leaderboard_MainController : public Component {
 public:
  ENUM(Tag, int32_t, ClaimArea, History, Activity, Routine)

  void Init(Ref<LeaderboardSystem>, Callback<void()> notOpen);
  void OnOpenUI();
  void OnCloseUI();
  bool IsMainUIOpen() const { return m_UIRootObj->activeSelf(); }
  void OnToggle(int32_t tag);
  void ClearAllLocalData();
  void onNetworkError(Vyrn::ResultStatus, std::string cmdName);

  int32_t m_iActiveBoardCount = 0;
  bool m_bIsInActiveGame = false;

  Ref<Object> m_UIRootObj, m_JumpWindow, m_WaitingCircleObj, m_NoDataTextObj, m_BoardPage, m_LeftTagBtnObjPrefabe;
  std::vector<Ref<Button>> TagList;
  std::vector<Vec3> localPosition;       // of the first three tabs
  Color m_SelectColor, m_UnselectColor;  // of a board's titles
  Ref<ScrollView> m_LeftTagContainer;
  Ref<Leaderboard_InfoPanel> m_Info;
  Ref<Dropdown> m_RoundList;
  Ref<RecyclingList> m_BigDataScroller;
  Ref<Leaderboard_MainDataItem> m_PrePlayerDataItem, m_MyDataItem;
  Ref<Leaderboard_RewardController> m_Reward;
  Ref<Sound> iconClick;
  FIELDS(m_UIRootObj, m_JumpWindow, m_WaitingCircleObj, m_NoDataTextObj, m_BoardPage, m_LeftTagBtnObjPrefabe, TagList,
         localPosition, m_SelectColor, m_UnselectColor, m_LeftTagContainer, m_Info, m_RoundList, m_BigDataScroller,
         m_PrePlayerDataItem, m_MyDataItem, m_Reward, iconClick)
  METHODS(OnCloseUI, OnToggle)

 private:
  using Catalog = LeaderboardSystem::CatalogType;
  void EnableActivityTag(bool);
  void ActiveTag(Tag);
  void follow(eng::Routine);
  eng::Routine showBoards();
  void addLeftTag(const Leaderboard_InfoData&);
  eng::Routine showBoard(Leaderboard_InfoData, Ref<Object> tab);
  eng::Routine showRound(std::string roundId);
  void ClearMainList();
  void endWaiting(bool isEmpty);
  void ErrorMsg(std::string message, int32_t code);

  Ref<LeaderboardSystem> Client;
  Callback<void()> m_notOpen;
  Catalog m_catalog = LeaderboardSystem::Routine;
  Leaderboard_InfoData m_board;
  std::vector<Leaderboard_MainData> m_MainDataList;
  Run m_loading;
  std::map<Catalog, LeaderboardSystem::Boards> dicRankInfoData;
  std::map<std::string, LeaderboardSystem::Rounds> dicHistoryList;  // by board
  std::map<std::string, Leaderboard_Ranking> dicRankData;           // by round
};
