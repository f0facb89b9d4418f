#pragma once

#include <memory>

#include "vyrn/http/http_system.h"
#include "vyrn/http/vyrn_client.h"

// Asks the platform for its marquee, and hands each entry to the broadcast loader.
class VyrnBroadcastSystem : public Vyrn::VyrnBaseHttpSystem {
 public:
  explicit VyrnBroadcastSystem(Ref<Vyrn::VyrnClient>);
  ~VyrnBroadcastSystem() override;
  void SendGetMarquee();
  Event<int32_t> OnGetMarqueeEvent;  // the seconds until the next poll; also after one that failed

 private:
  void ReceiveGetMarquee(const Json&);
  void onNoAnswer(Vyrn::ResultStatus, const Command&);
};

// Polls that marquee from the session's login at the platform until the session ends. Stands on the entry object.
class VyrnBroadCastLuncher : public Component {
 protected:
  void onStart() override;

 private:
  struct Line {
    Vyrn::VyrnClient vyrnclient;
    VyrnBroadcastSystem ClientSystem{vyrnclient};
  };
  void Init();
  void DoInitNetwork();
  void onInitNetwork();
  void onLogin(const Vyrn::VyrnReply&);
  void OnGetMarqueeEvent(int32_t refreshSeconds);
  void poll() { m_line->ClientSystem.SendGetMarquee(); }
  void OnDisconnect();

  std::shared_ptr<Line> m_line;
};
