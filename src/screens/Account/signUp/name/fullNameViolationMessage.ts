import type { TranslateFn } from '@/localization';
import {
  FIRST_NAME_MAX_LENGTH,
  type FullNameViolation,
  LAST_NAME_MAX_LENGTH,
  MIN_NAME_LETTERS,
} from '@/utils/fullNameRules';

/** What is wrong with a name, in words. */
export function fullNameViolationMessage(violation: FullNameViolation, t: TranslateFn): string {
  switch (violation) {
    case 'surname_required':
      return t('v3.userProfile.name.error.surnameRequired');
    case 'first_name_too_short':
      return t('v3.userProfile.name.error.firstNameTooShort_other', { count: MIN_NAME_LETTERS });
    case 'surname_too_short':
      return t('v3.userProfile.name.error.surnameTooShort_other', { count: MIN_NAME_LETTERS });
    case 'first_name_too_long':
      return t('v3.userProfile.name.error.firstNameTooLong_other', {
        count: FIRST_NAME_MAX_LENGTH,
      });
    case 'surname_too_long':
      return t('v3.userProfile.name.error.surnameTooLong_other', { count: LAST_NAME_MAX_LENGTH });
  }
}
