#pragma once

#include "entry/download/fetch.h"
#include "entry/download/split_list.h"

// A large file that a content server keeps in pieces, on its way into the client's folder. It is never whole in memory.
// Pieces of an interrupted download are taken from Downloads/<name>/.
//
//   const auto update = std::make_shared<PiecedFile>();
//   update->name = "client_4.141.0";
//   update->list = [] { return addressOf("apk_version.bin"); };
//   update->piece = [](const std::string& file) { return addressOf(file); };
//   update->target = "client_Update.apk";
//   co_await fetchList(update);
//   if (update->isListed) co_await fetchPieces(update);
//   if (update->isThere) use(update->target);
struct PiecedFile {
  static constexpr http::Size kPiece{SplitList::kLongest, 64 << 10};
  std::string name;              // its entry in the version list
  Callback<std::string()> list;  // addresses, anew for each try
  Callback<std::string(const std::string& file)> piece;
  Callback<bool()> stops;  // as for Fetch
  std::string target;
  // In place of a target, for what is used at once: each piece in its order. Whoever takes them keeps them, too.
  Callback<void(const SplitList::File&, const std::string& bytes, bool wasHere)> take;

  bool isListed = false, isThere = false;
  SplitList splits;
  std::string folder() const { return "Downloads/" + name + "/"; }
  float progress() const;  // 0 to 1, of the pieces

  std::shared_ptr<Fetch> request;  // under way
  size_t done = 0;
};
Routine fetchList(std::shared_ptr<PiecedFile>);
Routine fetchPieces(std::shared_ptr<PiecedFile>);
