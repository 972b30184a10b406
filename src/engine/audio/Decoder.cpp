#include "engine/audio/Decoder.h"

#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <condition_variable>
#include <cstring>
#include <deque>
#include <mutex>
#include <string_view>
#include <thread>

#include "engine/audio/AudioClip.h"

/// An Ogg file in memory.
class Decoder::File {
public:
    File(const char* bytes, int size) : bytes(bytes), size(size) {
        isOpen = ov_open_callbacks(this, &ogg, nullptr, 0, {&Read, &Seek, nullptr, &Tell}) == 0;
        // A file that changes its format on the way is none of ours.
        isGood = isOpen && ov_streams(&ogg) == 1 && ov_info(&ogg, -1)->channels <= 2;
    }
    ~File() {
        if (isOpen) ov_clear(&ogg);
    }
    File(const File&) = delete;
    File& operator=(const File&) = delete;

    OggVorbis_File ogg{};
    bool isGood = false;

private:
    static size_t Read(void* to, size_t each, size_t count, void* source) {
        File& self = *static_cast<File*>(source);
        const size_t length = std::min(each * count, static_cast<size_t>(self.size - self.at));
        std::memcpy(to, self.bytes + self.at, length);
        self.at += static_cast<int>(length);
        return length / each;
    }
    static int Seek(void* source, ogg_int64_t offset, int from) {
        File& self = *static_cast<File*>(source);
        const ogg_int64_t to = offset + (from == SEEK_CUR ? self.at : from == SEEK_END ? self.size : 0);
        if (to < 0 || to > self.size) return -1;
        self.at = static_cast<int>(to);
        return 0;
    }
    static long Tell(void* source) { return static_cast<File*>(source)->at; }

    const char* bytes;
    int size;
    int at = 0;
    bool isOpen = false;
};

struct Decoder::Job {
    AudioClip* clip;
    std::unique_ptr<File> file;
};
std::deque<Decoder::Job> Decoder::jobs;

namespace {
std::thread thread;
std::mutex mutex;
std::condition_variable changed;
// These belong to the mutex.
AudioClip* inWork = nullptr;
bool isStopping = false;
}

namespace {
/// Whether the last page is complete and marked as the last one.
bool IsWhole(std::string_view file) {
    constexpr size_t Flags = 5, PartCount = 26, Header = 27;
    constexpr char LastPage = 4;
    const size_t page = file.rfind("OggS");
    if (page == std::string_view::npos || page + Header > file.size() || !(file[page + Flags] & LastPage)) return false;
    const auto parts = file.substr(page + Header, static_cast<unsigned char>(file[page + PartCount]));
    size_t end = page + Header + parts.size();
    for (const char part : parts) end += static_cast<unsigned char>(part);
    return end <= file.size();
}
}

bool Decoder::ReadFormat(const char* file, int size, Format& format) {
    File opened(file, size);
    if (!opened.isGood) return false;
    const vorbis_info& info = *ov_info(&opened.ogg, -1);
    const ogg_int64_t frames = ov_pcm_total(&opened.ogg, -1);
    format = {info.channels, static_cast<int>(info.rate), static_cast<int>(frames), IsWhole({file, static_cast<size_t>(size)})};
    return frames > 0 && frames < INT32_MAX / 2;
}

void Decoder::Start(AudioClip& clip, int firstFrame) {
    if (clip.samples) return;
    clip.samples = std::make_unique_for_overwrite<float[]>(static_cast<size_t>(clip.frames) * clip.channels);
    // A little earlier, for the neighbours that a changed pitch looks at.
    clip.decodedFrom = std::max(firstFrame - 4, 0);

    const std::lock_guard lock(mutex);
    jobs.push_back({&clip, nullptr});
    changed.notify_all();
    if (!thread.joinable()) thread = std::thread(&Work);
}

void Decoder::Finish(AudioClip& clip) {
    Start(clip, 0);
    std::unique_lock lock(mutex);
    changed.wait(lock, [&] { return clip.decoded == clip.frames; });
}

void Decoder::Forget(AudioClip& clip) {
    if (clip.packed.empty()) return;
    std::unique_lock lock(mutex);
    changed.wait(lock, [&] { return inWork != &clip; });
    std::erase_if(jobs, [&](const Job& job) { return job.clip == &clip; });
    clip.samples = nullptr;
    clip.decoded = 0;
}

void Decoder::Stop() {
    if (!thread.joinable()) return;
    {
        const std::lock_guard lock(mutex);
        isStopping = true;
        changed.notify_all();
    }
    thread.join();
    isStopping = false;
    // Whoever needs one of these again asks anew.
    while (!jobs.empty()) Forget(*jobs.front().clip);
}

void Decoder::Work() {
    std::unique_lock lock(mutex);
    while (true) {
        changed.wait(lock, [] { return isStopping || !jobs.empty(); });
        if (isStopping) return;
        Job job = std::move(jobs.front());
        jobs.pop_front();
        inWork = job.clip;
        lock.unlock();
        if (!job.file) {
            job.file = std::make_unique<File>(job.clip->packed.data(), static_cast<int>(job.clip->packed.size()));
            ov_pcm_seek(&job.file->ogg, job.clip->decodedFrom);
        }
        const bool goesOn = Continue(*job.clip, *job.file);
        lock.lock();
        inWork = nullptr;
        if (goesOn) jobs.push_back(std::move(job));
        changed.notify_all();
    }
}

bool Decoder::Continue(AudioClip& clip, File& file) {
    int done = clip.decoded.load(std::memory_order_relaxed);
    const int pause = std::min(done + clip.rate / 4, clip.frames);
    while (done < pause) {
        const int frame = (clip.decodedFrom + done) % clip.frames;
        if (frame == 0 && done > 0) ov_pcm_seek(&file.ogg, 0);
        float** channels = nullptr;
        int section = 0;
        const int most = clip.frames - std::max(frame, done);
        long count = ov_read_float(&file.ogg, &channels, std::min(most, 4096), &section);
        if (count == OV_HOLE) continue;
        float* to = &clip.samples[static_cast<size_t>(frame) * clip.channels];
        if (count > 0) {
            for (long i = 0; i < count; ++i) {
                for (int channel = 0; channel < clip.channels; ++channel) *to++ = channels[channel][i];
            }
        } else {
            // The file is damaged from here on: silence.
            count = most;
            std::fill_n(to, count * clip.channels, 0.0f);
        }
        done += static_cast<int>(count);
        clip.decoded.store(done, std::memory_order_release);
    }
    return done < clip.frames;
}
