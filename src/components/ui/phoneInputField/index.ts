export { isCompleteMobileLength } from '@/utils/phone/nationalNumber';
export { PhoneInputField, type PhoneInputFieldProps } from './phoneInputField';
