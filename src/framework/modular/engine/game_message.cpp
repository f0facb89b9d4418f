#include "framework/modular/engine/game_message.h"

#include <algorithm>

#include "framework/modular/game_logger.h"

namespace plexaMobile::Message {

IMessageListener::~IMessageListener() {
  if (GameMessage::module) GameMessage::module->Forget(*this);
}

bool MessageModule::RegisterListener(const std::type_info& type, IMessageListener& listener) {
  std::vector<IMessageListener*>& known = _listeners[shortName(type)];
  if (std::ranges::count(known, &listener)) return false;
  known.push_back(&listener);
  return true;
}

bool MessageModule::UnregisterListener(const std::type_info& type, IMessageListener& listener) {
  return std::erase(_listeners[shortName(type)], &listener) > 0;
}

void MessageModule::Forget(IMessageListener& listener) {
  for (auto& [name, known] : _listeners) std::erase(known, &listener);
}

bool MessageModule::TriggerMessage(const BaseMessage& message) {
  const std::string name = message.Name();
  for (IMessageListener* listener : std::vector(_listeners[name]))
    if (std::ranges::count(_listeners[name], listener) && !listener->OnMessage(message)) return false;
  return true;
}

void MessageModule::Tick() {
  for (float timer = 0; !_messages.empty() && timer <= max_processing_time; timer += Time::deltaTime) {
    const std::unique_ptr<BaseMessage> message = std::move(_messages.front());
    _messages.pop_front();
    if (!TriggerMessage(*message)) GameLogger::Log("Occurred an error: " + message->Name(), LogType::Error);
  }
}

void MessageModule::Release() {
  _messages.clear();
  _listeners.clear();
}

}  // namespace plexaMobile::Message
