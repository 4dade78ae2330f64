import { useRouter } from 'expo-router';
import { useCallback } from 'react';
import { tabHref } from '@/components/navigation/tabAddress';

export function useOpenProgram(): (programId: string) => void {
  const router = useRouter();
  return useCallback(
    (id) => router.push(tabHref({ pathname: '/live-courses/program/[id]', params: { id } })),
    [router],
  );
}
