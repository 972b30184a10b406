#include "engine/audio/Decoder.h"

#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <condition_variable>
#include <cstdio>
#include <deque>
#include <fstream>
#include <mutex>
#include <thread>

#include "engine/audio/AudioClip.h"

/// An Ogg file, read as far as it is needed. One that can't be opened reads as silence.
class Decoder::File {
public:
    explicit File(const std::string& path) {
        std::FILE* const stream = std::fopen(path.c_str(), "rb");
        if (!stream) return;
        isOpen = ov_open_callbacks(stream, &ogg, nullptr, 0, {&Read, &Seek, &Close, &Tell}) == 0;
        if (!isOpen) std::fclose(stream);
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
    static std::FILE* From(void* source) { return static_cast<std::FILE*>(source); }
    static size_t Read(void* to, size_t each, size_t count, void* source) { return std::fread(to, each, count, From(source)); }
    static int Seek(void* source, ogg_int64_t offset, int from) { return std::fseek(From(source), static_cast<long>(offset), from); }
    static int Close(void* source) { return std::fclose(From(source)); }
    static long Tell(void* source) { return std::ftell(From(source)); }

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
/// A number whose lowest byte comes first.
uint64_t NumberAt(const std::string& bytes, size_t at, size_t count) {
    uint64_t number = 0;
    for (size_t i = count; i > 0; --i) number = number << 8 | static_cast<unsigned char>(bytes[at + i - 1]);
    return number;
}

// Where things stand in the header of an Ogg page.
constexpr size_t Flags = 5, Frames = 6, Stream = 14, Sum = 22, PartCount = 26, Header = 27;

/// Whether a page still is what was written: its own sum says so.
bool IsSound(std::string& bytes, size_t page, size_t header, size_t end) {
    const std::string written = bytes.substr(page + Sum, 4);
    auto* const begin = reinterpret_cast<unsigned char*>(bytes.data() + page);
    ogg_page whole{begin, static_cast<long>(header), begin + header, static_cast<long>(end - page - header)};
    ogg_page_checksum_set(&whole);
    return bytes.compare(page + Sum, 4, written) == 0;
}

/// Reads the format from the first and the last page. That takes a tenth of the time of opening the file, and most sounds
/// are only asked how long they last. False when the last page isn't complete or marked as such, or when this is no
/// ordinary file: then it has to be opened.
bool ReadEnds(const std::string& path, Decoder::Format& format) {
    std::ifstream source(path, std::ios::binary);
    std::string first(64, 0);
    source.read(first.data(), static_cast<std::streamsize>(first.size()));
    constexpr size_t Content = Header + 1, Channels = Content + 11, Rate = Channels + 1, End = Content + 30;
    if (!source || !first.starts_with("OggS") || first.compare(Content, 7, "\1vorbis") != 0 || !IsSound(first, 0, Content, End)) return false;

    constexpr std::streamoff LongestPage = 65307;
    source.seekg(0, std::ios::end);
    const std::streamoff length = std::min<std::streamoff>(source.tellg(), LongestPage);
    std::string last(static_cast<size_t>(length), 0);
    source.seekg(-length, std::ios::end);
    source.read(last.data(), length);
    constexpr char LastPage = 4;
    const size_t page = last.rfind("OggS");
    if (page == std::string::npos || page + Header > last.size() || !(last[page + Flags] & LastPage)) return false;
    if (last.compare(page + Stream, 4, first, Stream, 4) != 0) return false;
    const std::string parts = last.substr(page + Header, static_cast<unsigned char>(last[page + PartCount]));
    const size_t header = Header + parts.size();
    size_t end = page + header;
    for (const char part : parts) end += static_cast<unsigned char>(part);
    if (end > last.size() || !IsSound(last, page, header, end)) return false;

    const uint64_t frames = NumberAt(last, page + Frames, 8);
    format = {static_cast<int>(NumberAt(first, Channels, 1)), static_cast<int>(NumberAt(first, Rate, 4)), static_cast<int>(frames), true};
    return format.channels >= 1 && format.channels <= 2 && format.rate > 0 && frames > 0 && frames < INT32_MAX / 2;
}
}

bool Decoder::ReadFormat(const std::string& path, Format& format) {
    if (ReadEnds(path, format)) return true;
    File opened(path);
    if (!opened.isGood) return false;
    const vorbis_info& info = *ov_info(&opened.ogg, -1);
    const ogg_int64_t frames = ov_pcm_total(&opened.ogg, -1);
    format = {info.channels, static_cast<int>(info.rate), static_cast<int>(frames), false};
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
    if (clip.path.empty()) return;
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
    // Clips that weren't decoded yet count as not asked for, so the next Samples() or Play() starts them again.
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
            job.file = std::make_unique<File>(job.clip->path);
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
