/** The instructions of the guided registration. Each text is also the key of its translation. */
export const INSTRUCTION_TEXTS = {
  impInstruction1: 'Important instructions',
  impInstruction5: 'Face Capture (FRS)',
  instructionNonAad1: 'Pregnant Women, Lactating Mothers, and Adolescent Girls',
  instructionNonAad2:
    'Beneficiaries can be registered using Aadhaar or other valid ID proofs. Note: Non-Aadhaar registrations will be sent to the Supervisor for verification and approval.',
  instructionNonAad3: 'Lactating mothers with children 0-6 months',
  instructionNonAad4:
    "While registering children 0-6 months with mother's ID, the Anganwadi Worker (AWW) can register child 0-6 months with mother's Aadhaar number or any other valid ID proofs.",
  instructionNonAad5: 'Children 0-6 months',
  instructionNonAad6:
    "While registering children 0-6 with Father or Guardian's ID, Aadhaar number is mandatory to complete eKYC and Face Capture",
  instructionNonAad7: 'Children 6 months - 6 years',
  instructionNonAad8: 'While registering with Mother, Father or Guardian Aadhaar, it is mandatory to perform eKYC and Face Capture',
  instructionNonAad9: 'eKYC Requirements',
  instructionNonAad9_part1: 'Aadhaar number is required for eKYC.',
  instructionNonAad9_part2: 'An OTP will be sent to the mobile number linked with the Aadhaar for verification.',
  instructionNonAad10: 'Face Capture (FRS) Requirements',
  instructionNonAad11:
    'The person undergoing face capture (pregnant woman, lactating mother, adolescent girl, or mother/father/guardian in case of a child) must be physically present during FRS.',
  instNew1:
    'Beneficiaries can be registered using valid ID proofs. Note: registration requests will be sent to the Supervisor for verification and approval.',
  instNew2:
    'It is mandatory to capture face of beneficiary (pregnant woman, lactating mother, adolescent girl) or mother (in case of a child 0-6 months)',
  instNew3: 'Important Note',
  instNew3_part1:
    'Once approved by the Supervisor, the beneficiary will receive Take Home Ration for up to 30 days, in case the Aadhaar Enrollment Number is not provided.',
  instNew3_part2: 'If Aadhaar Enrollment Number is updated, the beneficiary will receive Take Home Ration for up to 90 days.',
  instNew3_part3: "To ensure uninterrupted Take Home Ration, please complete the beneficiary's eKYC.",
} as const;
