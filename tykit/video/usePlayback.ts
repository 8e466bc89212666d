import { useEventListener } from 'expo';
import { useVideoPlayer } from 'expo-video';
import { useEffect, useState } from 'react';
import { imageAddress } from '~/core/imageAddress';
import { noop } from '~/core/noop';

export interface PlaybackProps {
  /** The video's address. */
  source?: string;
  /** The player follows changes of this value. Between them the user's own choice counts. */
  paused?: boolean;
  muted?: boolean;
  volume?: number;
  rate?: number;
  /** Start again at the end. */
  repeat?: boolean;
  playInBackground?: boolean;
  onEnd?: () => void;
  /** Without it the player itself shows that the video can't be played. */
  onError?: () => void;
  onPause?: () => void;
  onPlay?: () => void;
}

/** The state of a video, and the functions of its controls. */
export function usePlayback({
  source,
  paused: isPausedByOwner = true,
  muted: startsMuted = false,
  volume = 0.5,
  rate = 1,
  repeat = false,
  playInBackground = false,
  onEnd = noop,
  onError = noop,
  onPause = noop,
  onPlay = noop,
}: PlaybackProps) {
  const [paused, setPaused] = useState(isPausedByOwner);
  const [muted, setMuted] = useState(startsMuted);
  const [time, setTime] = useState(0);
  const [duration, setDuration] = useState(0);
  const player = useVideoPlayer(imageAddress(source) ?? null, (newPlayer) => {
    newPlayer.loop = repeat;
    newPlayer.volume = volume;
    newPlayer.muted = startsMuted;
    newPlayer.playbackRate = rate;
    newPlayer.timeUpdateEventInterval = 0.25;
    newPlayer.staysActiveInBackground = playInBackground;
  });
  const [status, setStatus] = useState(player.status);

  useEffect(() => setPaused(isPausedByOwner), [isPausedByOwner]);
  useEffect(() => {
    if (paused) player.pause();
    else player.play();
  }, [player, paused]);
  useEffect(() => {
    player.muted = muted;
  }, [player, muted]);

  const end = () => {
    setPaused(true);
    onEnd();
  };
  useEventListener(player, 'playToEnd', () => repeat || end());
  useEventListener(player, 'statusChange', (change) => {
    setStatus(change.status);
    if (change.status === 'error') onError();
  });
  useEventListener(player, 'timeUpdate', ({ currentTime }) => {
    setTime(currentTime);
    setDuration(Number.isFinite(player.duration) ? player.duration : 0);
  });

  const hasFailed = status === 'error';
  const isLoading = !paused && !hasFailed && status !== 'readyToPlay';
  const isAtEnd = (at: number) => duration > 0 && at >= duration;
  const seek = (to: number) => {
    const isLast = isAtEnd(to) && !isLoading;
    // Pause first: a playing video would report its end a second time.
    if (isLast) player.pause();
    player.currentTime = to;
    setTime(to);
    if (isLast) end();
  };
  const isOver = paused && isAtEnd(time + 0.1);
  const togglePlay = () => {
    if (isOver) seek(0);
    setPaused(!paused);
    if (paused) onPlay();
    else onPause();
  };
  return {
    player,
    paused,
    muted,
    time,
    duration,
    hasFailed,
    isLoading,
    /** The video has been played to its end. */
    isOver,
    seek,
    togglePlay,
    pause: () => setPaused(true),
    toggleMute: () => setMuted(!muted),
  };
}
