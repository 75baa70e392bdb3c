/*
 * Offers controls for trying out registration without Aadhaar by hand. Two of them decide a
 * waiting request through the same `decide` that the supervisor's call uses, so its rules hold
 * here too. The third puts a transaction in place whose proof and mobile number count as done.
 */
import { clock } from '../clock';
import { nonAadhaarRequests, SAMPLE_FILES } from '../data/nonAadhaarRequests';
import { transactions } from '../data/transactions';
import { controls } from '../dev/controls';
import { SAMPLE_CENTRE } from '../samples';
import { decide } from './requests';

const decideAs = (status: string) => (body: { name: string; reason?: string }) => {
  // Takes the newest request if several people have the same name, even when that one has been
  // decided already.
  const request = nonAadhaarRequests().findLast(({ person }) => person.name === body.name);
  if (!request) throw new Error(`Nobody called ${body.name} has been registered without Aadhaar.`);
  // No `by` is given, so the decision names no supervisor. A rejection without a reason is refused
  // by `decide`.
  decide(request, { status, reason: body.reason }, clock.now());
};

export default controls({
  approve: {
    title: 'Approve a registration without Aadhaar',
    text: 'As the supervisor would: she and her newborns come into the lists.',
    example: { name: 'Champa Devi' },
    run: decideAs('APPROVED'),
  },
  reject: {
    title: 'Reject a registration without Aadhaar',
    text: 'The worker reads the reason under "Registration Status".',
    example: { name: 'Komal Pasi', reason: 'Invalid ID proof' },
    run: decideAs('REJECTED'),
  },
  'proved-transaction': {
    title: 'A transaction without Aadhaar, past its OTP',
    text: 'For trying a guided form without the steps before it: under this id a voter ID was saved and this number proved.',
    example: { transaction_id: 'tried-2', beneficiary_type: 'pregnant_woman', mobile_number: '9123400002' },
    run({ transaction_id: id, beneficiary_type: type, mobile_number: mobile }) {
      const proof = { poi_name: 'Voter ID', poi_number: 'KLM4827193', poi_image_path: SAMPLE_FILES.voterId, enrollment_number: '' };
      // Replaces a transaction that has the same id. Once an id has led to a request,
      // `takeRequest` goes on answering with that request, so registering another person needs
      // another id.
      transactions().set(id, { id, awcId: SAMPLE_CENTRE, type, mobile, isMobileProved: true, proof });
    },
  },
});
