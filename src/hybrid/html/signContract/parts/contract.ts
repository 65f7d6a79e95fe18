/*
 * Shows a contract that is already signed to anyone, but an unsigned one only after verification;
 * otherwise it leaves for the login page.
 */
import { byId, onTap } from '@/hybrid/shared/dom'
import { followWidth } from '@/hybrid/shared/rem'
import { loadContract, showContract } from './contractView'
import { leaveFor } from './leave'
import { forgetPhone, isVerified, turnToContract } from './signing'

followWidth()
onTap('sign', () => leaveFor('signContract'))

loadContract(
  turnToContract(),
  (contract) => {
    // The loose comparison also accepts the text '1'.
    const isSigned = contract.signStatus == 1
    if (!isSigned && !isVerified()) return leaveFor('login')
    showContract(contract)
    byId('foot').hidden = isSigned
  },
  forgetPhone,
)
