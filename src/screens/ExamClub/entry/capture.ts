import { router } from 'expo-router';
import { useEffect, useState } from 'react';
import { useMockTestStore } from '@/data/examClub/mockTestStore';
import { currentStudentId } from '@/data/examClub/studentId';
import { type MockTestEntryMeta, OPTIC_DIGITAL } from '@/data/examClub/types';
import { useMockTestSheet } from '@/data/examClub/useMockTestSheet';
import { i18n } from '@/localization';
import { isIOS } from '@/platform/platformFacts';
import { ensurePermission, type PrimingOptions } from '@/services/permissions';

/** Whether the student may enter the answers on the screen instead. */
export const digitalSheetAllowed = (enabledOptics: readonly number[]): boolean =>
  enabledOptics.includes(OPTIC_DIGITAL);

/** The same for a mock test that nothing but its id is known of. */
export function useDigitalSheetAllowed(metaId: number): boolean {
  const optics = useMockTestSheet(metaId).data?.enabled_optics ?? [];
  return digitalSheetAllowed(optics.map(({ value }) => value));
}

/** Only "1" counts as true where it is read. */
const digitalParam = (isAllowed: boolean) => (isAllowed ? '1' : '0');

/** What else a student can do who refuses the camera. */
export function digitalSheetEscape(metaId: number, method: 'push' | 'replace'): PrimingOptions {
  return {
    refusedDismissLabel: i18n.t('v3.mockTestClub.actionSheet.enterAnswers'),
    onRefusedDismiss: () =>
      router[method]({ pathname: '/mock-test/[metaId]/sheet', params: { metaId: String(metaId) } }),
  };
}

/** Resolves whether the camera has opened. */
export async function openOpticalCamera(metaId: number, isDigital: boolean): Promise<boolean> {
  const otherWay = isDigital ? digitalSheetEscape(metaId, 'push') : undefined;
  const isGranted = await ensurePermission('camera', 'opticalForm', otherWay);
  if (isGranted) {
    router.push({
      pathname: '/mock-test/[metaId]/camera',
      params: { metaId: String(metaId), digital: digitalParam(isDigital) },
    });
  }
  return isGranted;
}

/** Leads to the camera, the first time by way of the guide. */
export function startOpticalCapture({
  id,
  enabledOptics,
}: Pick<MockTestEntryMeta, 'id' | 'enabledOptics'>): void {
  const isDigital = digitalSheetAllowed(enabledOptics);
  const studentId = currentStudentId();
  if (studentId !== undefined && useMockTestStore.getState().guideSeen[studentId]) {
    void openOpticalCamera(id, isDigital);
    return;
  }
  router.push({
    pathname: '/mock-test-guide',
    params: { metaId: String(id), next: 'camera', digital: digitalParam(isDigital) },
  });
}

const PRESENTATION_SETTLE_DELAY_MS = 650;

/** False while iOS still slides the screen in: what is presented then gets lost. */
export function usePresentationSettled(): boolean {
  const [isSettled, setIsSettled] = useState(!isIOS);
  useEffect(() => {
    if (isSettled) return;
    const timer = setTimeout(() => setIsSettled(true), PRESENTATION_SETTLE_DELAY_MS);
    return () => clearTimeout(timer);
  }, [isSettled]);
  return isSettled;
}
