#pragma once

#include <map>

#include "engine/engine.h"

namespace plexaslib {

// A notice of the operator's platform, as its list of marquees has it.
struct VYRN_MARQUEE {
  std::string m_iMessageFolderID;
  int32_t m_iVIPLevel = 0, m_iGameID = 0;
  std::string m_iMsgID, m_sContent;
};

// Servers announce wins and promotions as the number of a message and its arguments. This makes them a text in the
// player's language, for the tickers. The messages are files: assets/broadcastconfig/<game or folder>/enus.xml,
// zhcn.xml and th.xml. Stands on the entry object for the whole run.
class BroadcastConfigLoader : public Component {
 public:
  static void getMsg(const VYRN_MARQUEE&);

  // "%s won %s" with "ABC;500"; empty when arguments are missing, or the template is.
  static std::string fill(std::string pattern, std::string_view arguments);

 protected:
  void onCreate() override;
  void onDestroy() override;

 private:
  void onGameTicker(int32_t gameID, int32_t msgID, const std::string& arguments);
};

}  // namespace plexaslib
