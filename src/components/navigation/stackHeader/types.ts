import type { NativeStackNavigationOptions } from 'expo-router';

export type StackHeaderOptions = Pick<NativeStackNavigationOptions, 'header'>;
