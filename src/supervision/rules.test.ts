import { downloadName, isDownload } from './jobAids/pages';
import { menuOf } from './menu/items';
import { createRequestWithPostfix, labelsOf, sectorIdsOf } from './roles';

const session = { state_id: 1, district_id: 2, project_id: 3, sector_id: 4, state_id_2: '5', district_id_2: '6', sector_id_2: '8' };

test.each([
  ['SECTOR_LEVEL_USER', 'AWCs Open', 'My Assigned Sector', 'NonAadharAWCList', [1, 2, 3], 4],
  ['SECTOR_ADDITIONAL_2', 'AWCs Open', 'My Assigned Sector', 'NonAadharAWCList', ['5', '6', undefined], '8'],
  ['PROJECT_ADDITIONAL_2', 'Meetings Done', 'My Assigned Project', 'CommonDashBoard', ['5', '6', undefined], 4],
  ['DISTRICT_ADDITIONAL_2', 'Meetings Done', 'My Assigned District', 'CommonDashBoard', ['5', '6', ''], 4],
  ['DISTRICT_LEVEL_USER', 'Meetings Done', 'My Assigned District', 'CommonDashBoard', [1, 2, ''], 4],
  ['STATE_LEVEL_USER', 'AWCs Open', 'My Assigned Center', 'CommonDashBoard', [1, '', ''], 4],
  ['AWW', '', 'My Assigned ', 'CommonDashBoard', [1, 2, 3], 4],
])('%s has its own labels, menu and area', (role, done, areaItem, ownItem, area, sector) => {
  const menu = menuOf(role);
  expect(labelsOf(role).done).toBe(done);
  expect(menu[2].text).toBe(areaItem);
  expect(menu.map(({ opens }) => opens).filter(opens => /NonAadhar|Common/.test(opens))).toEqual([ownItem]);
  expect(Object.values(createRequestWithPostfix(session, role))).toEqual(area);
  expect(sectorIdsOf(session, role).sector_id).toBe(sector);
});

test.each([
  ['https://site.example/aids/Home%20visit.PDF?v=a/b#p2', true, 'Home visit.PDF'],
  ['https://site.example/..%2F..%2Fsecret.pdf', true, 'secret.pdf'],
  ['https://site.example/%E0%.pdf', true, 'E0.pdf'],
  ['https://site.example/aids/?file=a.pdf', false, 'downloaded_file'],
])('%s', (address, downloads, name) => expect([isDownload(address), downloadName(address)]).toEqual([downloads, name]));
