import { Stack, useIsFocused } from 'expo-router';
import { StatusBar } from 'expo-status-bar';
import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { MEDIA_BACKDROP } from '@/components/media/glass';

/** The dark page, in every theme, behind camera and crop editor. */
export function CaptureScreen({ children }: { children: ReactNode }) {
  // The page stays mounted under the next one, which has a status bar of its own.
  const isFocused = useIsFocused();
  return (
    <View style={styles.page}>
      <Stack.Screen options={{ headerShown: false }} />
      {isFocused ? <StatusBar style="light" /> : null}
      {children}
    </View>
  );
}

interface CaptureTopBarProps {
  justifyContent?: ViewStyle['justifyContent'];
  children: ReactNode;
}

export function CaptureTopBar({ justifyContent = 'space-between', children }: CaptureTopBarProps) {
  const { top } = useSafeAreaInsets();
  return <View style={[styles.topBar, { paddingTop: top + 8, justifyContent }]}>{children}</View>;
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: MEDIA_BACKDROP },
  topBar: { flexDirection: 'row', paddingHorizontal: 16, paddingBottom: 8 },
});
