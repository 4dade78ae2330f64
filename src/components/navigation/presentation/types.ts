import type { NativeStackNavigationOptions } from 'expo-router';

export type Presentation = Pick<NativeStackNavigationOptions, 'presentation' | 'gestureEnabled'>;
