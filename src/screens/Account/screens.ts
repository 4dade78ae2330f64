export { AcademicProfileConfirmationLayout } from './academicProfile/academicProfileConfirmationLayout';
export {
  ExamScreen,
  GradeScreen,
  LevelScreen,
  TrackScreen,
} from './academicProfile/confirmationSteps';
export { IntroScreen } from './academicProfile/introScreen';
export { LoaderScreen } from './academicProfile/loaderScreen';
export { PhoneAskLayout } from './phoneAsk/phoneAskLayout';
export { PhoneAskScreen } from './phoneAsk/phoneAskScreen';
export { PhoneOtpScreen } from './phoneAsk/phoneOtpScreen';
export { PhonePickerScreen } from './phoneAsk/phonePickerScreen';
export { AccessDeniedScreen } from './signIn/accessDeniedScreen';
export { AccountStateScreen } from './signIn/accountStateScreen';
export { AuthLayout } from './signIn/authLayout';
export { CreateAccountEmailScreen } from './signIn/createAccountEmailScreen';
export { CreateAccountScreen } from './signIn/createAccountScreen';
export { OTPVerificationScreen } from './signIn/verifyCode/otpVerificationScreen';
export { SignUpCodeBrowserScreen } from './signUp/browser/signUpCodeBrowserScreen';
export { CountrySelectScreen } from './signUp/country/countrySelectScreen';
export { PhoneCodePickerScreen } from './signUp/country/phoneCodePickerScreen';
export { ConsentScreen } from './signUp/ending/consentScreen';
export { PersonalizingScreen } from './signUp/ending/personalizingScreen';
export { SuccessScreen } from './signUp/ending/successScreen';
export { LandingScreen } from './signUp/landingScreen';
export { NameScreen } from './signUp/name/nameScreen';
export { OnboardingLayout } from './signUp/onboardingLayout';
export {
  MajorsSelectScreen,
  StudyInterestsScreen,
  TargetScoreScreen,
} from './signUp/otherProfiles/interestSteps';
export {
  ParentEducationLevelScreen,
  ParentGradeSelectScreen,
} from './signUp/otherProfiles/parentSchoolSteps';
export {
  ParentChildSupportScreen,
  ParentGoalsScreen,
  ParentRelationshipScreen,
} from './signUp/otherProfiles/parentSupportSteps';
export { ProfileTypeScreen } from './signUp/otherProfiles/profileTypeScreen';
export {
  EducationLevelScreen,
  ExamSelectScreen,
  GradeSelectScreen,
  TrackSelectScreen,
} from './signUp/profile/educationSteps';
export { StudentProfileIntroScreen } from './signUp/profile/studentProfileIntroScreen';
export { WelcomeScreen } from './signUp/welcomeScreen';
