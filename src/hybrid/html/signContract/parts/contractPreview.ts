/*
 * Shows the contract that the address names, without asking for verification.
 */
import { followWidth } from '@/hybrid/shared/rem'
import { getQueryVariable } from './contractQuery'
import { loadContract, showContract } from './contractView'

followWidth()
loadContract(getQueryVariable() ?? {}, showContract)
