import { useGlobalSearchParams, useSegments } from 'expo-router';
import { useEffect } from 'react';
import { useOnboardingStore } from '@/data/account/onboardingStore';
import { opensByAddress } from '@/data/account/unlinkedSteps';

type Choices = { country?: string; level?: string; exam?: string };

/** A step that was opened by its address finds there what the steps before it would have asked. */
export function useChoicesOfAddress(): void {
  const [, step]: string[] = useSegments();
  const { country, level, exam } = useGlobalSearchParams<Choices>();
  const isOpen = opensByAddress(step);
  useEffect(() => {
    if (!isOpen) return;
    const { setSelectedCountry, setEducationLevel, setSelectedExam } =
      useOnboardingStore.getState();
    if (country) setSelectedCountry(country);
    if (level) setEducationLevel(Number(level), '');
    if (exam) setSelectedExam(0, exam);
  }, [isOpen, country, level, exam]);
}
