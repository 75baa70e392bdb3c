/** Texts of the face capture, the consent popup and the hint at namesakes. The English text is its translation's key. */
export const STRINGS = {
  faceCapGuide4: "Make sure beneficiary's entire face is visible inside the frame",
  faceCapGuide5: 'Use a Plain Background',
  faceCapGuide6: 'Plain background means a light-colored wall with no photos or things behind',
  faceCapGuide7: 'Keep Proper lighting',
  faceCapGuide8: 'Ask beneficiary to stand in proper lighting and avoid shadows on the face',
  faceCapGuide9: 'Remove mask, glasses, or scarf',
  faceCapGuide10: 'Beneficiary face should be clear while capturing the face',
  faceCapGuide11: 'Look straight at the camera',
  faceCapGuide12: 'Hold the camera steady for 5 seconds while recording video',
  faceCapGuide13: 'Make sure beneficiary head is still and straight during face capture',
  faceCapGuide14: 'Blink eyes only once',
  faceCapGuide15: "Ask beneficiary to slowly close and open eyes to confirm it's not a still image",
  faceCapGuide16: 'Your device does not have the required 4 GB of RAM, so the system will ask you to record the video.',
  faceCapGuide17: 'Face Capturing Guide',
  captureFace: 'CAPTURE FACE',
  faceCapture: 'Face Capture',
  faceCaptureedPleaseContinue: 'Face captured. Please continue.',
  captureAgain: 'Capture Again',
  continue: 'Continue',
  save: 'Save',
  consent: 'Consent',
  consentTextTop:
    'The Velora Zovorad app requires your consent to use your personal and Aadhaar data for the following purposes:',
  consentPart1: 'Part-1',
  consentPart1Text:
    'By agreeing, you consent to capture, store and use of your personal information, including demographic data, Aadhaar details, and facial images to create your/ your child/your ward’s beneficiary profile on Velora Zovorad platform for receiving the Nutrition services provided by Corvanthe.',
  consentPart1Text2:
    "By selecting 'Accept,' I agree that I have read the above terms and conditions to the beneficiary/mother/father/guardian and have obtained his/her consent for the collection, use, and storage of his/her personal data or their child/ward’s personal data as described above.",
  consentPart2: 'Part-2',
  consentPart2Text:
    'By agreeing, you consent to share your/ your child/your ward’s personal information, including demographic data, Aadhaar details, and facial images from Velora Zovorad platform with the State Government for access to similar schemes/services being provided by your State Government.',
  consentPart2Text2:
    "By selecting 'Accept,' I agree that I have read the above terms and conditions to the beneficiary/mother/father/guardian and have obtained his/her consent for the sharing of his/her/child’s personal data as described above.",
  goBack: 'GO BACK',
  accept: 'ACCEPT',
  systemCheckForExistingUsers:
    'The system will check for existing user with similar name. You may continue regardless of the result',
  noExistingUsersFound: 'No existing beneficiary found with this name',
  existingUsersFound: 'existing beneficiary found with similar name',
  view: 'View',
};
