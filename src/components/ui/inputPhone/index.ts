export { InputPhone, type InputPhoneProps, type PhoneValue } from './inputPhone';
