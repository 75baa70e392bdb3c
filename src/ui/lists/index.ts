export { DocumentCard } from './DocumentCard';
export { EmptyList } from './EmptyList';
export { Person, PersonRow } from './PersonRow';
export { RightArrowBtn } from './RightArrowBtn';
export { RowList } from './RowList';
export { UploadOptionsPopup } from './UploadOptionsPopup';
export { VeloraItemBeneficiaryList } from './VeloraItemBeneficiaryList';
export { VeloraListItem } from './VeloraListItem';
