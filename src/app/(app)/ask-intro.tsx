export { AskIntroScreen as default } from '@/screens/Conversations/question/intro/askIntroScreen';
