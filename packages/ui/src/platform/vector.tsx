/** Drawings made of outlines. */
export { Path, Svg } from 'react-native-svg';
