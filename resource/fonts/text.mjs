/**
 * The faces that the page writes with, cut down to the letters in use. What is `typed` also has the common letters of names
 * and notices; the bold face leaves those to the plain one.
 */
export const faces = {
  text: { file: '@expo-google-fonts/noto-sans-sc/500Medium/NotoSansSC_500Medium.ttf', typed: true },
  textBold: { file: '@expo-google-fonts/noto-sans-sc/800ExtraBold/NotoSansSC_800ExtraBold.ttf' },
};
