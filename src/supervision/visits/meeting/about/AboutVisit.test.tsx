import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { appNavigation } from '../../../../core/navigation';
import { storeVisit } from '../visitStore';
import { AboutVisit } from './AboutVisit';

jest.mock('../../../../platform/openSqlite', () => jest.requireActual('../../../../storage/sqliteForTests'));
jest.mock('../../../meetDetails', () => ({ useMeeting: () => ({ meeting_id: 3 }) }));

test('ticks that the phone had no time to draw go along with the visit, which is not made again once it is stored', async () => {
  const navigate = jest.spyOn(appNavigation, 'navigate').mockReset();
  const options = ['Father', 'Mother'].map((name, id) => ({ id, name }));
  const who = { _id: 'who', options_type: 'checkBox', question: 'Who is at home?', options };
  const params = { VisitType: { category_title: 'Infra Visit', SubCategoryData: [{ checklistData: [who] }] } };
  render(<AboutVisit {...({ route: { params } } as any)} />);
  await act(async () => ['Father', 'Mother', 'Next'].forEach(text => fireEvent.press(screen.getByText(text))));
  const [[, { visitData }]] = navigate.mock.calls as any;
  expect(visitData.visit_data[0].data.category_data[0].sub_category_data[0].answer).toEqual(options);

  await act(() => storeVisit(visitData.visit_data[0]));
  expect(screen.getByRole('button', { name: 'Next' })).toBeDisabled();
});
