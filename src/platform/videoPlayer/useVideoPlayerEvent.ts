import { useEffect, useEffectEvent } from 'react';
import type { VideoPlayer, VideoPlayerEvents } from './types';

/** Listens for as long as the calling component shows; the latest listener is the one called. */
export function useVideoPlayerEvent<Name extends keyof VideoPlayerEvents>(
  player: VideoPlayer,
  name: Name,
  listener: VideoPlayerEvents[Name],
): void {
  const onEvent = useEffectEvent(listener as (event: unknown) => void);
  useEffect(() => {
    const subscription = player.addListener(name, ((event: unknown) =>
      onEvent(event)) as VideoPlayerEvents[Name]);
    return () => subscription.remove();
  }, [player, name]);
}
