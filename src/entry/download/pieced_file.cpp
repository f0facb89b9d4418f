#include "entry/download/pieced_file.h"

#include <algorithm>

#include "engine/service/crypto.h"
#include "engine/service/store.h"
#include "entry/download/bundle_cache.h"

float PiecedFile::progress() const {
  if (splits.files.empty()) return 0;
  return (float(done) + (request ? request->request.progress() : 0)) / float(splits.files.size());
}

Routine fetchList(std::shared_ptr<PiecedFile> f) {
  if (!bundles::isPlainName(f->name)) {
    log::write(log::Warning, "A download can't be called " + f->name);
    co_return;
  }
  const auto list = std::make_shared<Fetch>();
  list->address = f->list;
  list->accepts = [f](const std::string& packed) {
    f->splits = SplitList::read(packed, f->name);
    return true;
  };
  list->stops = f->stops;
  co_await fetch(list);
  f->isListed = list->isThere;
}

static bool succeeds(Callback<void()> work) try {
  work();
  return true;
} catch (const std::exception& e) {  // as of a full disk
  log::write(log::Warning, std::string("A downloaded file can't be used: ") + e.what());
  return false;
}

// One piece in each frame, so that the screen stays alive.
static Routine combine(std::shared_ptr<PiecedFile> f) {
  uint32_t crc = 0;
  for (size_t i = 0; i < f->splits.files.size(); ++i) {
    const bool isAdded = succeeds([&] {
      const std::string path = f->folder() + f->splits.files[i].name;
      std::string bytes = files::read(path);
      std::reverse(bytes.begin(), bytes.end());
      crc = crypto::crc32(bytes, crc);
      i == 0 ? files::write(f->target, bytes) : files::append(f->target, bytes);
      files::remove(path);
    });
    if (!isAdded) co_return;
    co_await frame();
  }
  f->isThere = f->splits.crc == 0 || f->splits.crc == crc;
  if (f->isThere) co_return;
  log::write(log::Warning, text::format("The pieces of {0} make {1} and not {2}", {f->name, crc, f->splits.crc}));
  files::remove(f->target);
}

Routine fetchPieces(std::shared_ptr<PiecedFile> f) {
  for (f->done = 0; f->done < f->splits.files.size(); ++f->done) {
    const SplitList::File piece = f->splits.files[f->done];
    const std::string path = f->folder() + piece.name;
    std::string bytes;
    if (files::has(path)) succeeds([&] { bytes = files::read(path); });
    const bool wasHere = !bytes.empty() && piece.fits(bytes);
    if (!wasHere) {
      f->request = std::make_shared<Fetch>();
      f->request->address = [address = f->piece, piece] { return address(piece.name); };
      f->request->accepts = [piece](const std::string& got) { return piece.fits(got); };
      f->request->stops = f->stops;
      f->request->size = PiecedFile::kPiece;
      co_await fetch(f->request);
      const auto arrived = std::exchange(f->request, nullptr);
      if (!arrived->isThere) co_return;
      bytes = arrived->body();
    }
    if (f->take)
      f->take(piece, bytes, wasHere);
    else if (!wasHere && !succeeds([&] { files::write(path, bytes); }))
      co_return;
    co_await frame();
  }
  if (f->take)
    f->isThere = true;
  else
    co_await combine(f);
}
