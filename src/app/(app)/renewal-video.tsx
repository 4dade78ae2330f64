export { RenewalVideoScreen as default } from '@/screens/Conversations/question/renewal/renewalVideoScreen';
