import { useRouter } from 'expo-router';
import { useEffect } from 'react';
import { useAcademicProfileConfirmationStore } from '@/data/account/academicProfileConfirmationStore';
import { useStudentMe } from '@/data/account/useStudentMe';
import {
  type EducationStep,
  nextAfter,
  optionsFor,
  preselectionFor,
  routeFor,
} from '@/utils/education/confirmation';
import { NO_TEMPLATE } from '@/utils/education/template';
import { useConfirmationTemplate } from './useConfirmationTemplate';

/** What a step offers, what it begins with, and where its answer leads. */
export function useConfirmationStep(step: EducationStep) {
  const router = useRouter();
  const isFirst = step === 'level';
  // The first step reads the choices afresh; those after it are to fit its answer.
  const { template, isLoading } = useConfirmationTemplate({ readOnOpen: isFirst });
  const saved = useStudentMe();
  const { pass, answer } = useAcademicProfileConfirmationStore();

  const isReady = template !== undefined && !saved.isLoading && !saved.isError;
  const status = isReady ? 'ready' : isLoading || saved.isLoading ? 'loading' : 'error';

  const isLost = status === 'error' && !isFirst;
  useEffect(() => {
    if (isLost) router.dismissTo(routeFor('level'));
  }, [isLost, router]);

  const known = isReady ? template : NO_TEMPLATE;
  return {
    status,
    options: optionsFor(known, step, pass),
    defaultSelectedId: preselectionFor(known, step, pass, saved.recorded),
    continueWith: (id: number) =>
      router.push(routeFor(nextAfter(known, step, answer(known, step, id)))),
  } as const;
}
