import { Stack, useIsFocused } from 'expo-router';
import { StatusBar } from 'expo-status-bar';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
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

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: MEDIA_BACKDROP } });
