/**
 * Builds the made-up records that fill the lists. Names repeat every seven rows and the ids start
 * at 1, so row 4 is "Rani Devi 4" with id 5. Forty filler fields add length: its field_3 reads
 * "value 12 of it".
 */
const NAMES = ['Asha', 'Meena', 'Radha', 'Rekha', 'Rani', 'Sarita', 'Usha'];

/** Pregnant women whose records are as long as those of a real centre. */
export const women = (count: number) =>
  Array.from({ length: count }, (_, at) => ({
    id: at + 1,
    beneficiary_id: at + 1,
    beneficiary_type: 'pregnant_woman',
    name: `${NAMES[at % NAMES.length]} Devi ${at}`,
    husband_name: 'Vinod Yadav',
    gender: 'F',
    dob: '2000-01-01',
    lmp: '2026-01-01',
    mobile: '9876510021',
    mobile_verified: 'verified',
    aadhar_number: '100000705085',
    aadhar_flag: 'S',
    aadhar_verified: 'verified_success',
    registration_mode: 'AADHAAR',
    ekyc_status: 'Y',
    transaction_status: 'completed',
    created_at: '2026-02-04 10:28:46',
    total_snp: 0,
    ...Object.fromEntries(Array.from({ length: 40 }, (_, field) => [`field_${field}`, `value ${at * field} of it`])),
  }));
