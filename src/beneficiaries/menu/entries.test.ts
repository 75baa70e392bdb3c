/*
 * Checks which menu entries are greyed for a given record and which screen each entry opens with
 * which parameters. The entries are taken from the real menus by `listMenuOf` and recognised by
 * their titles, so rewording a title breaks these tests.
 */
import dayjs from 'dayjs';
import type { ListRecord } from '../../storage/cache/lists';
import { destinationOf, isEnabled, listMenuOf } from './entries';

const today = dayjs('2026-07-15');
const her = { id: 7, beneficiary_id: 70, name: 'Rani', aadhar_flag: 'S', aadhar_verified: 'verified_success' };
/**
 * Chosen to meet each condition in the pregnancy menu: on the fixed day she is exactly 17 and her
 * last period exactly seven months back. Each case below then spoils single fields.
 */
const mother = { ...her, dob: '2009-07-15', lmp: '2025-12-15' };

const TO_MOTHER = 'Migrate to Lactating Mother';
const [ABHA, APAAR] = ['Create/Retrieve ABHA', 'Create/Retrieve APAAR ID'];
const [BMI, NOMINEE, BIRTH] = ['Body Mass Index (BMI)', 'Add Nominee for THR', 'Add Birth Registration Number'];

// The expected titles follow the order of the menu. A last period one day later falls short of
// seven months and greys the move to the mothers' list. The BMI entry is greyed for a pregnant
// woman of 15 and for one of 19. A birth number of 12 characters leaves its entry open, while one
// of 13 greys it.
test.each<[string, ListRecord, { fromScreen?: string; stateId?: number }, string[]]>([
  ['PregnantWomen', {}, {}, []],
  ['PregnantWomen', { lmp: '2025-12-16', dob: '2010-07-16' }, {}, [TO_MOTHER, BMI]],
  ['PregnantWomen', { lmp: null, dob: '2007-07-15' }, {}, [TO_MOTHER, BMI]],
  ['PregnantWomen', { transaction_status: 'update_pending' }, {}, [TO_MOTHER, 'Migrate Out']],
  ['PregnantWomen', { aadhar_verified: 'verify_pending' }, {}, [ABHA, 'THR/HCM Option', NOMINEE]],
  ['Adolescent_girl', { dob: '2012-01-01', abha_verified: 'verified_success', nominee_consent: 1 }, {}, [ABHA, NOMINEE]],
  ['Children_0m_6m', {}, { fromScreen: 'LBW' }, ['Growth Monitoring', 'Migrate Out']],
  ['children_3y_6y', { aadhar_flag: 'M' }, { fromScreen: 'BeneficiaryListReferral' }, ['Growth Monitoring', APAAR, 'Migrate Out']],
  ['Childrend_3y_6y', { birth_registration_number: 'B'.repeat(12) }, {}, []],
  ['Childrend_3y_6y', { aadhar_flag: 'M', birth_registration_number: 'B'.repeat(13) }, {}, [APAAR, BIRTH]],
  ['Childrend_3y_6y', { apaar_id: '1' }, { stateId: 23 }, [APAAR, BIRTH]],
])('in %s with %j and %j the greyed entries are %j', (screenName, record, origin, greyed) => {
  // The order of the spreads matters: the case's record overrides the mother's fields, and its
  // origin may override state 17, as the last case does with 23.
  const situation = { item: { ...mother, ...record }, screenName, today, stateId: 17, ...origin };
  expect(
    listMenuOf(screenName)
      .filter(entry => !isEnabled(entry, situation))
      .map(({ title }) => title),
  ).toEqual(greyed);
});

/**
 * Differs from `her` above all in the Aadhaar flag: with 'M' the ABHA entry leads to the child's
 * home screen, with 'S' straight to `CreateRetrieveAbha`, though both use the same menu.
 */
const child = { ...her, gender: 'F', father_name: 'Mohan', aadhar_flag: 'M' };

test.each<[string, ListRecord, string | undefined, object | undefined]>([
  ['Add Growth and Nutritional Details', child, 'Childrend_3y_6y2', { beneficiary: child, listKey: '', userName: 'Rani d/o Mohan' }],
  ['Growth Monitoring', child, 'GrowthMonitoring', { listKey: 'children_3y_6y', fromScreen: 'beneficiaryList' }],
  [ABHA, child, 'CreateRetrieveAbhaHome', { item: child, navigationData: { theProfileData: child, screen: 'Childrend_3y_6y' } }],
  [ABHA, her, 'CreateRetrieveAbha', { item: her, beneficiary: her }],
  [APAAR, her, 'ApaarIdCreation', { item: her }],
  ['Migrate Out', her, undefined, undefined],
])('%s of %j opens %s', (title, item, route, params) => {
  const entry = listMenuOf('Childrend_3y_6y').find(listed => listed.title === title)!;
  const destination = destinationOf(entry, { item, screenName: 'Childrend_3y_6y', fromScreen: 'beneficiaryList' });
  // 'Migrate Out' is a step of the popup, so it has no route and the whole destination must be
  // undefined.
  expect(destination).toEqual(route && { route, params: expect.any(Object) });
  // Compares only the parameters named in the case; others may be present. The empty objects let
  // the case without a destination pass.
  expect(destination?.params ?? {}).toMatchObject(params ?? {});
});

test("from the referral register a screen is told the child's own list to return to", () => {
  // 'children_6m_3y' is a beneficiary type, not a screen, and is translated before the menu is
  // looked up. The first entry adds growth details, whose route is the category's name with a 2 at
  // the end.
  const destination = destinationOf(listMenuOf('children_6m_3y')[0], { item: child, screenName: 'children_6m_3y' });
  expect(destination).toMatchObject({ route: 'Childrend_6m_3y2', params: { screenName: 'Childrend_6m_3y' } });
});
