export { keepBuiltInContent } from './homeVisitSlice';
export { keepVisitCount, loadVisitList, useVisitCount } from './visits';
