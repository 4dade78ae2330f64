export { Button, Button as default, type ButtonProps } from './button';
export { ContinueButton } from './continueButton';
