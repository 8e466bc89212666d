/** A tab without content of its own. */
export { EmptyPage as default } from '~/tykit/page/EmptyPage';
