export { keepBuiltInContent } from './homeVisitSlice';
export { keepVisitCount, loadVisits, useVisitCount } from './visits';
