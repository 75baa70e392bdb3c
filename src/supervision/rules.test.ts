import { downloadName, isDownload } from './jobAids/pages';
import { menuOf } from './menu/items';
import { dashboardArea, labelsOf, sectorIdsOf } from './roles';

const session = { state_id: 1, district_id: 2, project_id: 3, sector_id: 4, state_id_2: '5', district_id_2: '6', sector_id_2: '8' };

test.each([
  ['SECTOR_LEVEL_USER', 'NonAadharAWCList', [1, 2, 3], 4],
  ['SECTOR_ADDITIONAL_2', 'NonAadharAWCList', ['5', '6', undefined], '8'],
  ['PROJECT_ADDITIONAL_2', 'CommonDashBoard', ['5', '6', undefined], 4],
  ['DISTRICT_ADDITIONAL_2', 'CommonDashBoard', ['5', '6', ''], 4],
  ['DISTRICT_LEVEL_USER', 'CommonDashBoard', [1, 2, ''], 4],
  ['STATE_LEVEL_USER', 'CommonDashBoard', [1, '', ''], 4],
  ['AWW', 'CommonDashBoard', [1, 2, 3], 4],
])('%s has the menu entry %s, and asks for the area of that charge', (role, ownItem, area, sector) => {
  expect(
    menuOf(role)
      .map(({ opens }) => opens)
      .filter(opens => /NonAadhar|Common/.test(opens)),
  ).toEqual([ownItem]);
  expect(Object.values(dashboardArea(session, role))).toEqual(area);
  expect(sectorIdsOf(session, role).sector_id).toBe(sector);
});

test('an additional charge has the labels of its level, and no two levels have the same', () => {
  const levels = ['SECTOR', 'PROJECT', 'DISTRICT'];
  const labels = [...levels.map(level => `${level}_LEVEL_USER`), 'STATE_LEVEL_USER', 'AWW'].map(labelsOf);
  expect(levels.map(level => labelsOf(`${level}_ADDITIONAL_2`))).toEqual(labels.slice(0, 3));
  expect(new Set(labels.map(({ people }) => people)).size).toBe(labels.length);
});

test.each([
  ['https://site.example/aids/Home%20visit.PDF?v=a/b#p2', true, 'Home visit.PDF'],
  ['https://site.example/..%2F..%2Fsecret.pdf', true, 'secret.pdf'],
  ['https://site.example/%E0%.pdf', true, '%E0%.pdf'],
  [`https://site.example/${encodeURIComponent('गृह भेंट.pdf')}`, true, 'गृह भेंट.pdf'],
  [`https://site.example/${encodeURIComponent('a\u202Efdp.exe\n.pdf')}`, true, 'afdp.exe.pdf'],
  ['https://site.example/aids/?file=a.pdf', false, 'downloaded_file'],
])('%s', (address, downloads, name) => expect([isDownload(address), downloadName(address)]).toEqual([downloads, name]));
