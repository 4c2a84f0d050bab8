export { default } from '../../../../core/placeholder.page';
