import { useInteractiveMutation } from '@/api/useInteractiveMutation';
import { mockTestKeys } from './keys';
import { readOpticalForm } from './service';

/** Has the server read a photographed answer sheet, given as a data address. */
export function useReadOpticalForm(metaId: number) {
  return useInteractiveMutation({
    mutationKey: mockTestKeys.all,
    mutationFn: (opticalFile: string) => readOpticalForm(metaId, opticalFile),
    retry: false,
    // The photo would stay in memory with it.
    gcTime: 0,
  });
}
