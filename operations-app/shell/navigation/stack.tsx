/** A phone's own stack of screens, with the movements of its system. */
export { createNativeStackNavigator as createStack } from '@react-navigation/native-stack';
