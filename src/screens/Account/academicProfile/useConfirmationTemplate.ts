import { useUser } from '@/data/account/useUser';
import { useCountryEducation } from '@/data/configuration/useCountryEducation';

/** What the student's country offers; nothing as long as it is not known. */
export function useConfirmationTemplate({ readOnOpen = false } = {}) {
  const user = useUser();
  const education = useCountryEducation(user.data?.country?.iso_code, { readOnOpen });
  // A failure stays one while the read is tried again.
  const isFirstRead = education.isLoading && education.errorUpdateCount === 0;
  return {
    template: education.data?.education_template ?? undefined,
    isLoading: user.isLoading || isFirstRead,
  };
}
