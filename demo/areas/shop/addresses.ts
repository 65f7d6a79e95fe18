/*
 * Keeps a member's address book and lists the regions and stores that the shop needs for delivery.
 * Keys of the object given to `shopArea` are the names of calls. Addresses are looked up together
 * with the userId, and `forAddress` makes that check for the calls that only need an id.
 */
import type { editAddress } from '../../../src/domain/shop/address/calls'
import { forMember, ok, parametersOf, refuse } from '../../answers'
import { addressesOf, addressWithId, makeDefault, saveAddress } from '../../data/shop/addresses'
import { regionId, regionTree } from '../../data/shop/regionTree'
import { stores, storesAround } from '../../data/shop/stores'
import { listed, shopArea } from '../../shopAnswers'

type Form = Parameters<typeof editAddress>[0]

/** Changes the member's address with the requested id. */
const forAddress = (change: (userId: number, id: string) => void) =>
  forMember(async (context, { userId }) => {
    const { id = '' } = await parametersOf(context)
    if (!addressWithId(userId, id)) return refuse(context, 500, '地址不存在')
    change(userId, id)
    return ok(context)
  })

export default shopArea({
  getAddressList: forMember((context, { userId }) => listed(context, addressesOf(userId))),
  getAddressDetail: forMember((context, { userId }) =>
    ok(context, addressWithId(userId, context.req.query('id'))),
  ),

  editAddress: forMember(async (context, { userId }) => {
    const { id, realName, phone, detail, isDefault, address } = await parametersOf<Form>(context)
    const known = addressWithId(userId, id)
    // For a new address the id is 0, empty or missing, so Number gives 0 or NaN and this check is
    // skipped.
    if (Number(id) && !known) return refuse(context, 500, '地址不存在')
    if (!realName || !phone || !detail || !address) return refuse(context, 400, '请填写完整的地址')
    const { province, city, district } = address
    // Empty levels are left out of the path. The id found for the names must equal the one sent,
    // and `!cityId` is needed because two missing ids would also be equal.
    const cityId = await regionId([province, city, district].filter(Boolean))
    if (!cityId || cityId != address.cityId) return refuse(context, 500, '所在地区不正确')
    const fields = { realName, phone, detail, isDefault, ...address }
    return ok(context, saveAddress(userId, fields, known))
  }),
  setAddressDefault: forAddress(makeDefault),
  delAddress: forAddress((userId, id) => {
    // `forAddress` has already made sure that the address exists; otherwise indexOf would give -1
    // and splice would remove the last one. The splice works in place, so it needs the stored
    // array and not a copy.
    const book = addressesOf(userId)
    book.splice(book.indexOf(addressWithId(userId, id)!), 1)
  }),

  getCity: async (context) => ok(context, await regionTree()),
  storeListApi(context) {
    const { latitude, longitude } = context.req.query()
    // Both coordinates are needed for a search by position; otherwise all stores are listed.
    const hasPosition = latitude && longitude
    return listed(context, hasPosition ? storesAround(Number(latitude), Number(longitude)) : stores)
  },
})
