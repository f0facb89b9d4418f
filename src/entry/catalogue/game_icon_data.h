#pragma once

#include <memory>

#include "engine/core/fields.h"
#include "engine/service/xml.h"

// The tabs of the lobby. Recent is a tab only; All also means a game of no kind.
ENUM_CLASS(GameType, int32_t, All, Fishing, Slot, Arcade, Casino, MiniGame, Live, Pvp, Recent)
ENUM_CLASS(LiveGameLogo, int32_t, None, Ev, Vivo)

// One game in the lobby: what the operator's list says of it, joined with what the catalogue knows.
class GameIconData {
 public:
  GameIconData() = default;
  GameIconData(const eng::Xml& game, bool isNewPlayer);  // a "Game" element of the list; throws when it lacks something
  static std::shared_ptr<const GameIconData> ofCatalogue(const std::string& gameName);  // one that the list lacks
  GameIconData(LiveGameLogo, const std::string& liveGameName);  // a table of a live casino; "": the casino itself

  int32_t GetGameID() const { return m_GameID; }
  const std::string& GetFileName() const { return m_FileName; }  // names its pictures and texts
  const std::string& GetGameName() const { return m_GameName; }  // for the servers
  const std::string& GetSceneName() const { return m_SceneName; }
  std::string sceneToOpen() const;              // on a phone with little memory the lighter one, if there is one
  float GetMemory() const { return m_Memory; }  // gigabytes that a device must have
  bool IsLinkingJPOpen() const { return m_ShowLinkingJP; }
  bool IsNew() const { return m_IsNew; }
  bool IsHot() const { return m_IsHot; }
  bool IsJpUp() const { return m_IsJpUp; }
  bool IsExtraBet() const { return m_IsExtraBet; }
  bool GetCanShowIcon() const { return m_CanShowIcon; }
  int32_t GetChili() const { return m_Chili; }
  int32_t GetSort() const { return m_Sort; }
  const std::string& GetDescription() const { return m_Description; }
  GameType GetGameType() const { return m_GameType; }
  LiveGameLogo GetLiveGameLogo() const { return m_LiveGameLogo; }
  const std::string& GetVyrnGameServerUrl() const { return m_vyrnGameServerUrl; }
  const std::string& GetVyrnGameId() const { return m_vyrnGameId; }  // "": no game of the slot platform
  bool GetVyrnGameIsLandscape() const { return !m_bVyrnGameIsPortrait; }
  bool GetVyrnGamemIsEveryFreeGameShowReward() const { return m_bVyrnIsEveryFreeGameShowReward; }
  bool GetIsWebH5Game() const { return m_bWebH5Game; }
  const std::string& GetExternalUrl() const { return m_sExternalUrl; }  // a page instead of a game
  const std::string& GetExternalUrlWithLogout() const { return m_sExternalUrlWithLogout; }
  std::string ToString() const;  // for the log

 private:
  int32_t m_GameID = 0, m_Chili = 0, m_Sort = 0;
  std::string m_FileName, m_GameName, m_SceneName, m_Description, m_vyrnGameServerUrl, m_vyrnGameId, m_sExternalUrl,
      m_sExternalUrlWithLogout;
  float m_Memory = 0;
  bool m_HasLoaPixelScene = false, m_ShowLinkingJP = false, m_IsNew = false, m_IsHot = false, m_IsJpUp = false,
       m_IsExtraBet = false, m_CanShowIcon = false, m_bVyrnGameIsPortrait = false,
       m_bVyrnIsEveryFreeGameShowReward = true, m_bWebH5Game = false;
  GameType m_GameType = GameType::All;
  LiveGameLogo m_LiveGameLogo = LiveGameLogo::None;
};

// Entries are shared: the list, the icons on the screen and the loading screen hold the same ones.
using GameIcon = std::shared_ptr<const GameIconData>;

// The lists of the lobby, kept between its visits. GameIconController derives from this.
struct GameIconLists {
  static inline std::vector<GameIcon> m_AllGameList;      // in the operator's order
  static inline std::vector<GameIcon> m_CurrentGameList;  // what the open tab shows
  static inline std::vector<GameIcon> m_LiveGameList;
};
