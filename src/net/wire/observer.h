#pragma once

#include <deque>
#include <map>
#include <optional>

#include "net/wire/sequence.h"

namespace Va2 {

// One change of an observed collection: an item by its key, or that the key is gone.
template <class Key, class Item>
struct ItemUpdate {
  Key key{};
  Item item{};
  bool toErase = false;
  void Serialize(Serialization::Stream& out) const {
    Serialization::Serializer::Serialize(out, key);
    Serialization::Serializer::Serialize(out, toErase);
    if (!toErase) Serialization::Serializer::Serialize(out, item);
  }
  void Deserialize(Serialization::Stream& in) {
    Serialization::Serializer::Deserialize(in, key);
    Serialization::Serializer::Deserialize(in, toErase);
    if (!toErase) Serialization::Serializer::Deserialize(in, item);
  }
};

// Keeps a copy of a collection that a game's server holds. It links itself to the collection, gets all of it (the
// export) and then the changes; those that come during the export wait for its end. Its owner passes in every command
// of the sending type that arrives. Destroying it unlinks it.
template <class Key, class Item, class Header = Types::EmptyType>
class Observer {
 public:
  static constexpr uint8_t O2S_LINK = 1, O2S_UNLINK = 2;                              // to the server: the header
  static constexpr uint8_t S2O_EXPORT = 3, S2O_EXPORT_END = 4, S2O_UPDATE_ITEMS = 5;  // from it: header, updates
  using Sender = eng::Callback<void(const Common::Command&)>;
  using Updates = std::deque<ItemUpdate<Key, Item>>;

  Observer(std::string name, Sender sendCommand, uint8_t sendingCommand, Header header = {})
      : m_name(std::move(name)),
        m_sendCommand(std::move(sendCommand)),
        m_sendingCommand(sendingCommand),
        m_header(std::move(header)) {
    send(O2S_LINK);
  }
  Observer(const Observer&) = delete;
  Observer& operator=(const Observer&) = delete;
  virtual ~Observer() { Unlink(); }

  bool IsReady() const { return m_exportEnded; }
  void Unlink() {
    if (!std::exchange(m_unlinked, true)) send(O2S_UNLINK);
  }
  virtual void OnCommand(Common::Command& command) {
    const auto inner = command.ReadObject<Common::Command>();
    switch (inner.type()) {
      case S2O_EXPORT:
        readUpdates(inner, m_exportQueue);
        UpdateItems(m_exportQueue);
        break;
      case S2O_EXPORT_END:
        UpdateItems(m_updateQueue);
        m_exportEnded = true;
        break;
      case S2O_UPDATE_ITEMS:
        readUpdates(inner, m_updateQueue);
        if (m_exportEnded) UpdateItems(m_updateQueue);
        break;
      default:
        Morwen::Tracer::WriteError("Unknown command");
        Morwen::Tracer::WriteInfo("  name: " + m_name);
        Morwen::Tracer::WriteInfo("  commandType: " + std::to_string(inner.type()) +
                                  ", contentLength: " + std::to_string(inner.contentLength()));
    }
  }

 protected:
  virtual void UpdateItems(Updates&) = 0;  // takes all of them out of the queue, the first one first

 private:
  void send(uint8_t type) { m_sendCommand(Common::Command(m_sendingCommand, Common::Command(type, m_header))); }
  void readUpdates(const Common::Command& inner, Updates& into) {
    const auto bytes = inner.contentData();
    Serialization::Stream in(std::string_view(reinterpret_cast<const char*>(bytes.data()), bytes.size()));
    try {
      Header header;
      Serialization::Serializer::Deserialize(in, header);
      while (in.room() > 0) {
        ItemUpdate<Key, Item> update;
        update.Deserialize(in);
        into.push_back(std::move(update));
      }
    } catch (const eng::Error& e) {
      Morwen::Tracer::WriteError(std::string("Read ItemUpdate from command content failed, reason=") + e.what());
      Morwen::Tracer::WriteInfo("  name: " + m_name + ", ");
      Morwen::Tracer::WriteInfo("  cmdType: " + std::to_string(inner.type()));
      Morwen::Tracer::WriteInfo("  currentReadLength: " + std::to_string(in.position) +
                                ", totalLength: " + std::to_string(bytes.size()));
      throw;
    }
  }

  std::string m_name;  // for the log
  Sender m_sendCommand;
  uint8_t m_sendingCommand;
  Header m_header;
  bool m_unlinked = false, m_exportEnded = false;
  Updates m_exportQueue, m_updateQueue;
};

// A collection of fixed size.
template <class Item>
class ArrayObserver : public Observer<uint16_t, Item> {
 public:
  using Base = Observer<uint16_t, Item>;
  ArrayObserver(std::string name, int size, typename Base::Sender sendCommand, uint8_t sendingCommand)
      : Base(std::move(name), std::move(sendCommand), sendingCommand), m_items(size_t(size)) {}
  int size() const { return int(m_items.size()); }
  const std::optional<Item>& GetItemAt(int index) const {  // none until an update has brought it
    Morwen::Assert::IsTrue(index >= 0 && index < size());
    return m_items[size_t(index)];
  }

 protected:
  virtual void OnUpdate(const Item&) {}
  void UpdateItems(typename Base::Updates& updates) override {
    while (!updates.empty()) {
      const auto [key, item, toErase] = std::move(updates.front());
      updates.pop_front();
      if (key < m_items.size()) {
        m_items[key] = item;
        OnUpdate(item);
      } else {
        Morwen::Tracer::WriteError("Index is out of range");
        Morwen::Tracer::WriteInfo("  size: " + std::to_string(size()) + ", index: " + std::to_string(key));
      }
    }
  }

 private:
  std::vector<std::optional<Item>> m_items;
};

// A collection by key.
template <class Key, class Item>
class MapObserver : public Observer<Key, Item> {
 public:
  using Base = Observer<Key, Item>;
  using Base::Base;
  const std::map<Key, Item>& items() const { return m_items; }

 protected:
  virtual void OnInsertItem(const Key&, const Item&) {}
  virtual void OnEraseItem(const Key&) {}
  void UpdateItems(typename Base::Updates& updates) override {
    while (!updates.empty()) {
      const auto update = std::move(updates.front());
      updates.pop_front();
      if (update.toErase) {
        m_items.erase(update.key);
        OnEraseItem(update.key);
      } else {
        m_items.insert_or_assign(update.key, update.item);
        OnInsertItem(update.key, update.item);
      }
    }
  }

 private:
  std::map<Key, Item> m_items;
};

}  // namespace Va2
