/*
 * Checks `listAfter` as a plain table of finished tasks and the destinations they lead to, with no
 * navigator involved.
 */
import { listAfter, type EnteredTask } from './afterTask';

/**
 * `beneficiary` is spread after the default type and so can replace it, while `more` lands on the
 * task itself, where `screen` and `fromScreen` are read.
 */
const growth = (beneficiary: object, more = {}): EnteredTask => ({
  screenName: 'GrowthMonitoring',
  beneficiary: { beneficiary_type: 'children_6m_3y', ...beneficiary },
  ...more,
});

test.each<[EnteredTask, object]>([
  [{ screenName: 'THR', thr: { countPending: 3 } }, { route: 'ThrList', params: { screen: 'THR', countPending: 3 } }],
  [
    growth({ countCompleted: 0, countPending: 4 }, { fromScreen: 'LBW' }),
    { route: 'GrowthMonitoringList', params: { screen: 'PENDING', countCompleted: 0, countPending: 4 } },
  ],
  [growth({ countCompleted: 2, countPending: 0 }), { category: 'Childrend_6m_3y' }],
  [growth({}, { fromScreen: 'LBW' }), { route: 'LowBirthWeightList' }],
  [growth({ beneficiary_type: 'Orphan' }), { category: 'Orphan' }],
  [growth({ beneficiary_type: 'other' }, { screen: 'Adolescent_girl' }), { category: 'Adolescent_girl' }],
])('%j leads to %j', (task, list) => expect(listAfter(task)).toEqual(list));
