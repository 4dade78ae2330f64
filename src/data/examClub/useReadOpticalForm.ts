import { useInteractiveMutation } from '@/api/useInteractiveMutation';
import { mockTestKeys } from './keys';
import { readOpticalForm } from './service';

/** Has the server read a photographed answer sheet, given as a data address. */
export function useReadOpticalForm(metaId: number) {
  return useInteractiveMutation({
    mutationKey: mockTestKeys.all,
    mutationFn: (opticalFile: string) => readOpticalForm(metaId, opticalFile),
    retry: false,
    // The photo stays in memory for as long. With no time at all, the cache would try without a pause
    // to let go of one that is still being read after the screen has gone.
    gcTime: 1000,
  });
}
