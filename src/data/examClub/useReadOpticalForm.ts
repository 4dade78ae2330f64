import { useInteractiveMutation } from '@/api/useInteractiveMutation';
import { mockTestKeys } from './keys';
import { readOpticalForm } from './service';

/** Has the server read a photographed answer sheet, given as a data address. */
export function useReadOpticalForm(metaId: number) {
  return useInteractiveMutation({
    mutationKey: mockTestKeys.all,
    mutationFn: (opticalFile: string) => readOpticalForm(metaId, opticalFile),
    retry: false,
    // The photo stays in memory with it. With no time at all, one that is still being read after the
    // screen has gone is looked at without a pause.
    gcTime: 1000,
  });
}
