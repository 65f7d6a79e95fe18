export { live } from './live'
export { orders } from './orders'
export { replay } from './replay'
