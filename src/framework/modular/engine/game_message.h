#pragma once

#include <deque>
#include <map>
#include <memory>

#include "framework/modular/core/module.h"

namespace plexaMobile {
namespace Message {

struct BaseMessage {
  virtual ~BaseMessage() = default;
  std::string Name() const { return shortName(typeid(*this)); }  // which listeners it goes to
};

struct IMessageListener {
  virtual ~IMessageListener();                     // leaves the module
  virtual bool OnMessage(const BaseMessage&) = 0;  // false: a failure, and the other listeners don't hear of it
};

// Delivers what was queued, oldest first, from the next frame on. Each message counts as one frame's time against a
// thirtieth of a second, so a frame delivers few and always one.
class MessageModule : public Module {
 public:
  bool RegisterListener(const std::type_info&, IMessageListener&);    // false: it was already
  bool UnregisterListener(const std::type_info&, IMessageListener&);  // false: it was not
  void Forget(IMessageListener&);
  void QueueMessage(std::unique_ptr<BaseMessage> message) { _messages.push_back(std::move(message)); }
  void Tick() override;
  void Release() override;

 private:
  static constexpr float max_processing_time = 0.033333335f;
  bool TriggerMessage(const BaseMessage&);

  std::deque<std::unique_ptr<BaseMessage>> _messages;
  std::map<std::string, std::vector<IMessageListener*>> _listeners;
};

}  // namespace Message

struct GameMessage {
  static inline Ref<Message::MessageModule> module;

  template <class T>
  static bool RegisterListener(Message::IMessageListener& listener) {
    return module->RegisterListener(typeid(T), listener);
  }
  template <class T>
  static bool UnregisterListener(Message::IMessageListener& listener) {
    return module && module->UnregisterListener(typeid(T), listener);
  }
  template <class T>
  static void QueueMessage(T message) {
    module->QueueMessage(std::make_unique<T>(std::move(message)));
  }
};

}  // namespace plexaMobile
