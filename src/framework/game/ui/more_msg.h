#pragma once

#include "framework/game/core/singleton.h"
#include "framework/game/ui/image_correct.h"

// Cheers a modest win with a picture: small ones for less than 5 times the bet, big ones for less than 10. Higher wins
// have their own shows.
class PX_MoreMsg : public Component {
 public:
  Ref<Image> m_imgMsgBg;  // behind the big ones
  Ref<pX_UImageCorrect> m_imgMsg;
  std::vector<Ref<Picture>> m_vecMsgSpr;  // 8 small ones, 8 big ones

  void ShowMsg(float fRate);
  void CloseMsgAndInit();

  FIELDS(m_imgMsgBg, m_imgMsg, sized(m_vecMsgSpr, 16))

 protected:
  void onStart() override;
};

// The same in words, each given by its id. The last of the big ones is for slots with five reels.
class PX_MoreMsgEx : public pX_Singleton<PX_MoreMsgEx> {
 public:
  std::string GetMsg(float fWinRate, std::string_view defultMsg = "", bool hasFiveReel = true) const;
  void SetSmallMsgString(std::vector<std::string> msgs) { m_arrSmallMsg = std::move(msgs); }
  void SetBigMsgString(std::vector<std::string> msgs) { m_arrBigMsg = std::move(msgs); }
  const std::vector<std::string>& GetSmallMsgString() const { return m_arrSmallMsg; }
  const std::vector<std::string>& GetBigMsgString() const { return m_arrBigMsg; }
  void SetRateMax(float smallRate, float bigRate);  // throws unless the first is the lower one

 private:
  float m_fSmallRate = 5, m_fBigRate = 10;
  std::vector<std::string> m_arrSmallMsg{"id_cheer_start", "id_cheer_right",  "id_cheer_luck",    "id_cheer_game",
                                         "id_cheer_about", "id_cheer_begins", "id_cheer_goes_on", "id_cheer_winner"};
  std::vector<std::string> m_arrBigMsg{"id_cheer_magic",       "id_cheer_incredible", "id_cheer_best",
                                       "id_cheer_what_a_game", "id_cheer_goddess",    "id_cheer_too_lucky",
                                       "id_cheer_ahead",       "id_cheer_star",       "id_cheer_five"};
};
