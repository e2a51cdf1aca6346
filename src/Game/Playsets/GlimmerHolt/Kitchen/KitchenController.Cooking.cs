/*
 * Runs the timed half of the kitchen as routines that go on over many frames. Ingredients fly into
 * the pot and shrink, the pot cooks, the dish flies to a seat, and then the ingredients come back
 * one by one. A tap on a served dish starts MunchRoutine, which can run while CookingRoutine still
 * does, so Serve and Fly check that the dish is alive. The two routines share cookedDishes, state
 * and the flags isCooking and isEating, which decide what the taps may start.
 */
namespace Orvane.Playset.Glimmerholt;

/// <summary>From the shelf into the pot, onto the table and into a mouth.</summary>
public sealed partial class KitchenController
{
    /// <summary>What flies stays in view.</summary>
    const float FlightSeconds = .7f, ThrowHeight = 1.4f, DishHeight = 2.2f;
    const int MostDecorations = 5;
    static readonly Vector3 belowPot = -Vector3.UnitY;

    /// <summary>
    /// The arc adds ThrowHeight * sin(pi * share): nothing at the start, 1.4 at half way, nothing
    /// at the end. The turn is finished at half way, and the scale falls to a tenth.
    /// </summary>
    IEnumerator DropIntoPotRoutine(IngredientObject ingredient)
    {
        var thing = ingredient.Transform;
        var (from, target) = (thing.WorldPosition, pot.Transform.WorldPosition + belowPot);
        var (turn, targetTurn) = (thing.Turn, ingredient.noBottom ? Angles.ToTurn(new Vector3(55, 0, -30)) : AnyTurn());
        prepSFX.Play("ingredient launch");
        AttachMeshFX(ingredientTrailPath, ingredient.Object);
        for (float share = 0; share < 1; share += App.Clock.Delta / FlightSeconds)
        {
            thing.WorldPosition = Vector3.Lerp(from, target, share) + new Vector3(0, ThrowHeight * MathF.Sin(MathF.PI * share), 0);
            thing.Turn = Quaternion.Lerp(turn, targetTurn, MathF.Min(2 * share, 1));
            thing.Scale = Vector3.Lerp(ingredient.StartScale, ingredient.StartScale * .1f, share);
            yield return null;
        }
        // Turned back here, while it is about to be hidden. BringBackIngredient restores place and
        // scale but not the turn.
        thing.WorldTurn = ingredient.StartTurn;
        prepSFX.Play("splash");
        ingredient.Hide();
        if (!isCooking)         // it shakes already, and what falls in late must not make it wait for more
        {
            pot.AddIngredient();
        }
    }

    /// <summary>
    /// Without a template no dish is served, yet the pot still cooks and the ingredients still
    /// return; otherwise they would stay hidden and isCooking would stay true.
    /// </summary>
    IEnumerator CookingRoutine(Template? template, IngredientObject[] ingredientsToReturn)
    {
        var dish = template == null ? null : InstantiateDish(template);
        pot.Cook(dish?.IsStinky == true);
        string cooking = cookSFX.Play("cooking");
        // Longer than FlightSeconds, so an ingredient thrown just before the pot was tapped is in
        // and hidden before it is brought back.
        yield return Wait.Seconds(2);
        cookSFX.Stop(cooking);
        if (dish != null)
        {
            yield return Serve(dish, ingredientsToReturn);
        }
        foreach (var ingredient in ingredientsToReturn)
        {
            yield return BringBackIngredient(ingredient);
            yield return Wait.Seconds(.4f);
        }
        // Cleared after the last ingredient is back. Until then a tap on one that has returned
        // gives just a squash and the error sound.
        isCooking = false;
        state = KitchenState.Cooked;
    }

    IEnumerator Serve(DishObject dish, IngredientObject[] ingredients)
    {
        dish.Card.Enabled = true;
        AttachMeshFX(ingredientTrailPath, dish.Object);
        // One spooky ingredient is enough, whatever modifier the template has. Cook has already
        // chosen its puff from the template's modifier by now.
        if (ingredients.Any(ingredient => ingredient.modifier == DishModifier.Spooky))
        {
            dish.modifier = DishModifier.Spooky;
        }
        if (dish.dishType is Dishes.Stinky or Dishes.Spooky)
        {
            foreach (var ingredient in ingredients.Where(ingredient => !ingredient.noBottom).Take(MostDecorations))
            {
                Decorate(dish, ingredient);
            }
        }
        // Listed and perhaps edible before it takes off, so the child can tap it in flight.
        cookedDishes.Add(dish);
        // If another dish is being eaten now, the end of MunchRoutine makes this one edible.
        dish.edible = !isEating;        // one after the other
        bool isOdd = dish.modifier >= DishModifier.Spooky;
        cookSFX.Play(isOdd ? "stink launch" : "cookingComplete");
        cookSFX.Play(isOdd ? "cookingComplete" : "dish success");

        // Where it lands when no seat is free: two units beside the pot.
        var target = pot.Transform.WorldPosition + 2 * Vector3.UnitX;
        if (Array.Find(kitchenSlots, seat => !seat.dishOccupied) is { } free)
        {
            target = free.dishSlot.WorldPosition;
            // MunchRoutine uses this number as an index into kitchenSlots, so a seat's slotIndex
            // has to match its place in that array.
            dish.stickerSlot = free.slotIndex;
            free.dishOccupied = true;
        }
        mopController.DirtyFloor();
        cookSFX.Play("splat");
        // The dish is still two units below the pot here, so a stinky puff is put at the pot
        // itself.
        Puff(dish.IsStinky, dish.IsStinky ? pot.Transform.WorldPosition : dish.Transform.WorldPosition);
        yield return Fly(dish, target);
        if (!dish.IsAlive)
        {
            yield break;        // eaten on its way
        }
        AttachMeshFX(dishSparklePath, dish.Object);
        // What is left for the last case are the three stinky modifiers.
        AttachMeshFX(dish.modifier switch
        {
            DishModifier.None => freshLinesPath,
            DishModifier.Magical => rainbowLinesPath,
            DishModifier.Spooky => spookyLinesPath,
            _ => stinkyLinesPath,
        }, dish.Object);
        if (dish.IsStinky)
        {
            cookSFX.Play("stink land");
        }
        cookSFX.Play("dish lands on table");
        dish.TriggerSquash(FoodObject.Jiggle);
        foreach (var ingredient in ingredients)
        {
            Log.Detail(ingredient.ingredientType.ToString());
            if (ingredient.ingredientType is Ingredients.Piggy or Ingredients.Ukelele)
            {
                AttachMeshFX(ingredient.ingredientType == Ingredients.Piggy ? coinFXPath : noteFXPath, dish.Object);
            }
            ingredient.TriggerCustomSound();
        }
        yield return Wait.Seconds(.9f);
    }

    /// <summary>
    /// With scale 1 the dish is at half way .55 + .5 = 1.05 in size and 2.2 above the straight
    /// line. It stops early when the dish is destroyed.
    /// </summary>
    IEnumerator Fly(DishObject dish, Vector3 target)
    {
        var thing = dish.Transform;
        var (from, scale, turn) = (pot.Transform.WorldPosition + 2 * belowPot, thing.Scale, Angles.ToTurn(new Vector3(-105, 0, -15)));
        for (float share = 0; share < 1 && dish.IsAlive; share += App.Clock.Delta / FlightSeconds)
        {
            float height = MathF.Sin(MathF.PI * share);
            thing.WorldPosition = Vector3.Lerp(from, target, share) + new Vector3(0, DishHeight * height, 0);
            thing.Scale = Vector3.Lerp(.1f * scale, scale, share) + new Vector3(.5f * height);
            thing.WorldTurn = Quaternion.Lerp(turn, Quaternion.Identity, share);
            yield return null;
        }
        // The loop ends without drawing share 1, so the exact end values are set here.
        if (dish.IsAlive)
        {
            (thing.WorldPosition, thing.Scale, thing.WorldTurn) = (target, scale, Quaternion.Identity);
            yield return Wait.EndOfFrame;
        }
    }

    /// <summary>
    /// It shows for .1 seconds where it vanished, still small, and then jumps to its place. The
    /// scale must be back before the jiggle starts.
    /// </summary>
    IEnumerator BringBackIngredient(IngredientObject ingredient)
    {
        ingredient.Show();
        prepSFX.Play("ingredient return");
        AttachMeshFX(ingredientSparklePath, ingredient.Object);
        yield return Wait.Seconds(.1f);
        (ingredient.Transform.WorldPosition, ingredient.Transform.Scale) = (ingredient.StartPosition, ingredient.StartScale);
        ingredient.TriggerSquash(FoodObject.Jiggle);
        ingredient.canTap = true;
    }

    /// <summary>
    /// Dishes are eaten one at a time: the others lose edible at the start and get it back at the
    /// end.
    /// </summary>
    IEnumerator MunchRoutine(DishObject dish)
    {
        isEating = true;
        cookedDishes.ForEach(cooked => cooked.edible = false);
        var seat = kitchenSlots[dish.stickerSlot];
        if (seat.stickerOccupied)
        {
            // Kept from before the wait, because the child can take the eater away during that
            // second.
            var eater = seat.Diner;
            munchSFX.Play("munch");
            seat.Munch(dish.IsStinky);
            // Includes the eater's own seat.
            foreach (var other in kitchenSlots.Where(slot => slot.stickerOccupied))
            {
                other.WatchEating(seat, dish.IsStinky);
            }
            yield return Wait.Seconds(1);
            Judge(dish, isEaten: eater is { IsAlive: true });
        }
        else
        {
            Puff(bad: false, dish.Transform.WorldPosition);
            prepSFX.Play("dish_disappear");
        }
        seat.dishOccupied = false;
        // Off the list before it is destroyed, so that OnTick doesn't squash a dead dish. This
        // also makes room under MostDishes.
        cookedDishes.Remove(dish);
        yield return null;
        dish.Object.Destroy();
        isEating = false;
        cookedDishes.ForEach(cooked => cooked.edible = true);
        // With another dish still on the table the state stays as it is, and that dish goes on
        // drawing attention.
        if (cookedDishes.Count == 0)
        {
            state = KitchenState.Eaten;
        }
    }

    /// <summary>The eater has a say first, and then what was eaten: magic has a sound of its own.</summary>
    /// <param name="isEaten">The child hasn't taken the eater away meanwhile.</param>
    void Judge(DishObject dish, bool isEaten)
    {
        var place = dish.Transform.WorldPosition;
        // Spooky and stinky food end here without a cheer; the bad puff comes for stinky food that
        // was really eaten.
        if (dish.modifier >= DishModifier.Spooky)
        {
            munchSFX.Play("stinky");
            if (isEaten && dish.IsStinky)
            {
                Puff(bad: true, place);
            }
            return;
        }
        // Plain food gets its success even if the eater has gone. Magical food then gets just its
        // own sound and the cheer.
        if (isEaten || dish.modifier == DishModifier.None)
        {
            munchSFX.Play("success");
            Puff(bad: false, place);
        }
        if (dish.modifier == DishModifier.Magical)
        {
            munchSFX.Play("success_magic");
        }
        munchSFX.Play("success_cheer");
    }

    /// <summary>
    /// It starts hidden, not edible and not in cookedDishes, so a tap does nothing until Serve has
    /// run.
    /// </summary>
    DishObject InstantiateDish(Template template)
    {
        var dish = template.Instantiate(Object, pot.Transform.WorldPosition + 2 * belowPot).Get<DishObject>()!;
        dish.Object.ActiveSelf = true;
        dish.Card.Enabled = false;      // in the pot
        dish.Tapped.AddListener(() => OnDishTapped(dish));
        return dish;
    }

    /// <summary>A small copy sticks in the dish. It is only a picture: a tap goes to the dish.</summary>
    void Decorate(DishObject dish, IngredientObject ingredient)
    {
        var copy = new SceneObject(ingredient.ingredientType.ToString(), dish.Object);
        // The .6 applies to the whole offset: x lies within .24 to either side, y between .24 and
        // .42.
        copy.Transform.Position = new Vector3(Between(-.4f, .4f), Between(.4f, .7f), Between(-.2f, .3f)) * .6f;
        copy.Transform.Rotation = new Vector3(0, 0, Between(-60, 60));
        copy.Transform.Scale = new Vector3(.4f);
        copy.Add(new Card { Art = ingredient.Card.Art, ThrowsShadow = false });
    }

    void Puff(bool bad, Vector3 place) => LoadTemplate<Template>(bad ? badPoofFXPath : poofFXPath)?.Instantiate(Object, place);

    /// <summary>
    /// The effect hangs below the target, so it moves and scales with it, and its particles come
    /// from the target's mesh. A missing template is passed over.
    /// </summary>
    void AttachMeshFX(string templatePath, SceneObject target)
    {
        if (LoadTemplate<Template>(templatePath)?.Instantiate(target, target.Transform.WorldPosition) is { } effect
            && effect.Get<Particles>() is { } particles)
        {
            effect.Transform.Scale = Vector3.One;
            particles.Source = target.GetBelow<MeshRenderer>();
            particles.Play();
        }
    }

    float Between(float low, float high) => float.Lerp(low, high, App.Random.NextSingle());

    /// <summary>
    /// Four random numbers are no rotation until they are brought to length 1.
    /// </summary>
    Quaternion AnyTurn() => Quaternion.Normalize(new Quaternion(Between(-1, 1), Between(-1, 1), Between(-1, 1), Between(-1, 1)));
}
