export * from '@expo/ui/community/bottom-sheet';
