/** A tab that has no content of its own. */
export { EmptyPage as default } from '~/tykit/page/EmptyPage';
