import { memo } from 'react';
import { StyleSheet, type ViewStyle } from 'react-native';
import Animated, { type AnimatedStyle } from 'react-native-reanimated';
import { type VideoPlayer, VideoView } from '@/platform/videoPlayer';

interface VideoSurfaceProps {
  player: VideoPlayer;
  nativeControls: boolean;
  autoEnterPiP: boolean;
  onFullscreenEnter: () => void;
  onFullscreenExit: () => void;
  radiusStyle: AnimatedStyle<ViewStyle>;
  testID: string;
}

/** The picture of the shared player. */
export const VideoSurface = memo(function VideoSurface({
  player,
  nativeControls,
  autoEnterPiP,
  onFullscreenEnter,
  onFullscreenExit,
  radiusStyle,
  testID,
}: VideoSurfaceProps) {
  return (
    <Animated.View className="flex-1 overflow-hidden bg-black" style={radiusStyle}>
      <VideoView
        testID={testID}
        player={player}
        style={StyleSheet.absoluteFill}
        contentFit="contain"
        nativeControls={nativeControls}
        fullscreenOptions={fullscreenOptions}
        onFullscreenEnter={onFullscreenEnter}
        onFullscreenExit={onFullscreenExit}
        allowsPictureInPicture
        startsPictureInPictureAutomatically={autoEnterPiP}
        surfaceType="textureView"
        useExoShutter={false}
      />
    </Animated.View>
  );
});

const fullscreenOptions = { enable: true };
