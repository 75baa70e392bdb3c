/** What a beneficiary agrees to before an account is made from her Aadhaar. One paragraph, and one key of the translations. */
export const DECLARATION = [
  'I declare that I share my Aadhaar number and the demographic information issued by UIDAI of my own will with the National Health Authority (NHA), for the sole purpose of creating my ABHA number.',
  'I understand that my ABHA number may be used and shared for the purposes that the Ayushman Bharat Digital Mission (ABDM) notifies from time to time, health care among them.',
  'I am aware that my name, address, age, date of birth, gender and photograph may be made available to those entities of the National Digital Health Ecosystem (NDHE) that are registered with or linked to ABDM.',
  'I authorise NHA to authenticate my Aadhaar number with UIDAI for this purpose, as the Aadhaar Act of 2016 provides, and I understand that UIDAI will then give NHA my e-KYC details or the answer "Yes".',
  'I have been told that I may use identity documents other than Aadhaar, and I have chosen to use my Aadhaar number.',
  'I agree that my personal data, other than my Aadhaar number or VID number, may be used and shared for the purposes named above.',
  'I keep the right to revoke this consent at any time.',
].join(' ');
