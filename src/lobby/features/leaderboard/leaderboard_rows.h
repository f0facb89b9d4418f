#pragma once

#include "lobby/features/leaderboard/leaderboard_system.h"

// A line of a ranking: in the list, or below it as the player's own or as that of the one to pass next.
class Leaderboard_MainDataItem : public Component {
 public:
  void SetData(const Leaderboard_MainData&, int32_t listedPlaces = -1);  // who is not among so many shows "100+"
  void mark(const Leaderboard_MainData&, bool isOwn);                    // by the colour of its ground
  void ClearData();

  Ref<Label> m_Rank, m_PlayerID, m_WinNum, m_RewardNum;
  Ref<Image> m_Medal, m_Vip;
  std::vector<Ref<Picture>> m_RankPicList, m_VipSprite;
  Ref<Picture> m_RoyalSprite, m_NormalBgSprite, m_TopThreeBgSprite, m_MyBgSprite;
  FIELDS(m_Rank, m_PlayerID, m_WinNum, m_RewardNum, m_Medal, m_Vip, m_RankPicList, m_VipSprite, m_RoyalSprite,
         m_NormalBgSprite, m_TopThreeBgSprite, m_MyBgSprite)
};

// A board's terms: who takes part, which games count, its times and how many win.
class Leaderboard_InfoPanel : public Component {
 public:
  void SetInfo(const Leaderboard_InfoData&);
  void clear();  // the notice of the reset stays

  Ref<Label> m_Participants, m_ActivityGame, m_ActivityTime, m_AwardQuota, m_EndTimeCountDown,
      m_RankingBoradResetNotice;
  Ref<InfoGameList> m_GameList;
  FIELDS(m_Participants, m_ActivityGame, m_ActivityTime, m_AwardQuota, m_EndTimeCountDown, m_RankingBoradResetNotice,
         m_GameList)

 private:
  void showGames(const Leaderboard_InfoData&);
  Routine countDown(int64_t end);
};

// The tab of the prizes that the player has won.
class Leaderboard_RewardController : public RewardList {
 public:
  void showPage(bool is) { m_page->setActive(is); }
  Ref<Object> m_page;
  FIELDS_ON(RewardList, m_page)

 protected:
  void fill(Object& row, const RewardRecord&) override;
  void onFailure(const Vyrn::Asked&) override;
};
