import { useMountEffect } from '@/utils/react/useMountEffect';
import { runAfterIdle } from '@/utils/runAfterIdle';
import { recordInstallAttribution } from './installAttribution';

export function useInstallAttribution(): void {
  useMountEffect(() => runAfterIdle(recordInstallAttribution).cancel);
}
