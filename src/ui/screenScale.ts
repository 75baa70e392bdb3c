import { Dimensions } from 'react-native';

// Sizes of a design 375 by 794, scaled to the window as it was at the start. A screen takes all its sizes from here or none.

export const { width: screenWidth, height: screenHeight } = Dimensions.get('window');

export const horizontalScale = (size: number): number => (screenWidth / 375) * size;

export const verticalScale = (size: number): number => (screenHeight / 794) * size;

/** Goes only part of the way to the scaled size. */
export const moderateScale = (size: number, factor = 0.5): number => size + (horizontalScale(size) - size) * factor;
